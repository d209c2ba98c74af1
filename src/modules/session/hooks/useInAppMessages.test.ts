import dayjs from '@/utils/dayjs'
import { chooseMessage } from './useInAppMessages'

const day = (days: number) => dayjs().add(days, 'day').toISOString()
const message = (messageID: string, more = {}) => ({
  messageID,
  screen: ['Home'],
  dateFrom: day(-1),
  dateTo: day(1),
  ...more,
})

test('the first message shows that fits the screen and the day and was not closed', () => {
  const messages = [
    message('elsewhere', { screen: ['Settings'] }),
    message('nowhere', { screen: undefined }),
    message('later', { dateFrom: day(1), dateTo: day(2) }),
    message('over', { dateTo: day(-1), dateFrom: day(-2) }),
    message('endless', { dateTo: undefined }),
    message('first'),
    message('second', { screen: 'Home' }),
  ]
  const choose = (route: string, closed: string[]) =>
    chooseMessage(messages, route, closed)?.messageID
  expect(choose('Home', [])).toBe('first')
  expect(choose('Home', ['first'])).toBe('second')
  expect(choose('Home', ['first', 'second'])).toBeUndefined()
  expect(choose('', [])).toBeUndefined()
})

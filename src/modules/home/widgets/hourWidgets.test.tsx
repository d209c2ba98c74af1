import { act, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { ledgoraApi } from '@/api/client'
import type { ApiRequest } from '@/api/types'
import { createTestStore } from '@/testing/testStore'
import { FlexWidget } from './FlexWidget'
import { formatHours } from './formatHours'
import { HoursLoggedWidget } from './HoursLoggedWidget'

let mockIsFocused = true
jest.mock('@react-navigation/native', () => ({
  useIsFocused: () => mockIsFocused,
  useRoute: () => ({ key: 'Home', name: 'Home' }),
}))

afterEach(() => jest.useRealTimers())

test.each([
  [37.5, 'no', '37,5 t'],
  [37.5, 'en', '37.5 h'],
  [8, 'no', '8 t'],
  [0, 'no', '0 t'],
  [-2.25, 'en', '-2.2 h'],
  [2.25, 'en', '2.3 h'],
  [undefined, 'en', '–'],
])('%s hours, in "%s"', (hours, language, text) => {
  expect(formatHours(hours, language)).toBe(text)
})

type Asked = ApiRequest & {
  answer: (body: object) => void
  fail: () => void
}

/** The cards of employee 1; every request waits to be answered by hand. */
async function setUp(now: Date) {
  jest.useFakeTimers({ now })
  const store = createTestStore({ session: { employeeId: 1 } })
  const asked: Asked[] = []
  jest.spyOn(ledgoraApi, 'get').mockImplementation(
    request =>
      new Promise((answer, fail) => {
        asked.push({ ...request, answer: answer as Asked['answer'], fail: () => fail(new Error()) })
      }),
  )
  const cards = () => (
    <Provider store={store}>
      <HoursLoggedWidget />
      <FlexWidget />
    </Provider>
  )
  const { rerender } = await render(cards())
  const setFocus = async (isFocused: boolean) => {
    mockIsFocused = isFocused
    await rerender(cards())
  }
  return { store, asked, setFocus }
}

test.each([
  [new Date(2024, 11, 30, 9), '2025-01', '2024-12', '2025-01'],
  [new Date(2027, 0, 1, 9), '2026-53', '2027-01', '2027-02'],
  [new Date(2026, 0, 31, 9), '2026-05', '2026-01', '2026-02'],
])('the periods asked for on %s', async (now, weekYear, month, nextMonth) => {
  const { asked } = await setUp(now)
  expect(asked.map(({ params }) => params?.weekYear ?? params?.monthYear)).toEqual([
    weekYear,
    month,
    nextMonth,
  ])
})

const week = (...hours: number[]) => ({
  values: [{ timesheetEntries: hours.map(count => ({ hours: count })) }],
})

test('no figure is made up, and none is that of another employee', async () => {
  const { store, asked, setFocus } = await setUp(new Date(2026, 2, 11, 9))
  await act(async () => asked[0]!.fail())
  expect(screen.getAllByText('–')).toHaveLength(2)

  await setFocus(false)
  await setFocus(true)
  const [again] = asked.slice(3)
  await act(async () => again!.answer(week(7.5, 8)))
  expect(screen.queryByText('15,5 t')).not.toBeNull()

  await act(async () => {
    store.dispatch({
      type: 'SWITCH_ACCOUNTS',
      account: { employee: { id: 2 }, company: { id: 20 } },
    })
  })
  expect(screen.queryByText('15,5 t')).toBeNull()
})

test('of two reads the later one counts', async () => {
  const { asked, setFocus } = await setUp(new Date(2026, 2, 11, 9))
  await setFocus(false)
  await setFocus(true)
  await act(async () => asked[3]!.answer(week(8)))
  await act(async () => asked[0]!.answer(week(1)))
  expect(screen.queryByText('8 t')).not.toBeNull()
})

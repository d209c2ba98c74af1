import { render, screen, userEvent } from '@testing-library/react-native'
import { FeedbackFlow } from './FeedbackFlow'
import { InfoFlow } from './InfoFlow'

const press = (title: string) => userEvent.press(screen.getByText(title))

const step = (name: string) => ({
  title: name,
  subTitle: `${name} more`,
  buttonTitleLeft: `${name} left`,
  buttonTitleRight: `${name} right`,
})

test.each([
  [['ask right', 'glad right'], 'openRating'],
  [['ask right', 'glad left'], 'exit'],
  [['ask left', 'sad right'], 'navigateToFeedback'],
  [['ask left', 'sad left'], 'exit'],
])('the answers %j lead to %s', async (answers, ending) => {
  const endings = { exit: jest.fn(), openRating: jest.fn(), navigateToFeedback: jest.fn() }
  await render(<FeedbackFlow texts={[step('ask'), step('glad'), step('sad')]} {...endings} />)
  for (const answer of answers) await press(answer)

  const called = Object.entries(endings).filter(([, end]) => end.mock.calls.length > 0)
  expect(called.map(([name]) => name)).toEqual([ending])
})

test.each([
  [1, ['skip', 'start']],
  [3, ['skip', 'start', 'skip', 'back', 'next', 'skip', 'back', 'end']],
])('%i slides offer %j', async (count, titles) => {
  const onEndClick = jest.fn()
  await render(
    <InfoFlow
      data={Array.from({ length: count }, (_, index) => ({ title: `Slide ${index}` }))}
      startButtonText="start"
      nextButtonText="next"
      backButtonText="back"
      endButtonText="end"
      skipButtonText="skip"
      onEndClick={onEndClick}
      onSkipPress={jest.fn()}
    />,
  )
  const buttons = screen.getAllByText(/^(start|next|back|end|skip)$/)
  expect(buttons.map(button => button.props.children)).toEqual(titles)

  await press(titles.at(-1)!)
  expect(onEndClick).toHaveBeenCalledTimes(1)
})

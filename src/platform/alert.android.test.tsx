import { act, render, screen, userEvent } from '@testing-library/react-native'
import { AlertHost, alert } from './alert.android'

const colors = { surface: '', title: '', message: '', button: '', destructive: '', border: '' }

let answers: string[] = []
const ask = (title: string) =>
  alert(title, '', [{ text: 'No' }, { text: 'Yes', onPress: () => answers.push(title) }])
const shown = () => screen.queryAllByRole('heading').map(({ props }) => props.children)

test('one question at a time, and none from before a lock until its end', async () => {
  answers = []
  ask('first')
  ask('second')
  const { rerender } = await render(<AlertHost colors={colors} />)
  expect(shown()).toEqual(['first'])

  await rerender(<AlertHost colors={colors} isLocked />)
  expect(shown()).toEqual([])
  await act(() => ask('of the PIN screen'))
  expect(shown()).toEqual(['of the PIN screen'])
  await userEvent.press(screen.getByText('Yes'))
  expect(shown()).toEqual([])

  await rerender(<AlertHost colors={colors} />)
  await userEvent.press(screen.getByText('Yes'))
  expect(shown()).toEqual(['second'])
  await userEvent.press(screen.getByText('No'))
  expect(shown()).toEqual([])
  expect(answers).toEqual(['of the PIN screen', 'first'])
})

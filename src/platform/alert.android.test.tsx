import { act, render, screen, userEvent } from '@testing-library/react-native'
import { AlertHost, alert } from './alert.android'
import { type Screens, screens } from './screens'

const colors = { surface: '', title: '', message: '', button: '', destructive: '', border: '' }
const host = (isLocked = false) => <AlertHost colors={colors} isDark isLocked={isLocked} />

let answers: string[] = []
const ask = (title: string) =>
  alert(title, '', [{ text: 'No' }, { text: 'Yes', onPress: () => answers.push(title) }])
const shown = () => screen.queryAllByRole('heading').map(({ props }) => props.children)

test('one question at a time, and none from before a lock until its end', async () => {
  answers = []
  ask('first')
  ask('second')
  const { rerender } = await render(host())
  expect(shown()).toEqual(['first'])

  await rerender(host(true))
  expect(shown()).toEqual([])
  await act(() => ask('of the PIN screen'))
  expect(shown()).toEqual(['of the PIN screen'])
  await userEvent.press(screen.getByText('Yes'))
  expect(shown()).toEqual([])

  await rerender(host())
  await userEvent.press(screen.getByText('Yes'))
  expect(shown()).toEqual(['second'])
  await userEvent.press(screen.getByText('No'))
  expect(shown()).toEqual([])
  expect(answers).toEqual(['of the PIN screen', 'first'])
})

test('a question comes, goes and ends with its screen, and what only tells something stays', async () => {
  const place = (placeOf: ReturnType<Screens['placeOf']>) =>
    act(() => screens.set({ current: () => 'order', placeOf: () => placeOf }))
  const onCancel = jest.fn()
  await render(host())
  await place('in front')
  await act(() => {
    alert('Delete?', '', [{ text: 'Cancel', style: 'cancel', onPress: onCancel }, { text: 'Yes' }])
    alert('Session expired')
  })
  expect(shown()).toEqual(['Delete?'])
  await place('covered')
  expect(shown()).toEqual(['Session expired'])
  await place('in front')
  expect(shown()).toEqual(['Delete?'])
  await place('gone')
  expect(shown()).toEqual(['Session expired'])
  expect(onCancel).toHaveBeenCalledTimes(1)
})

import { render } from '@testing-library/react-native'
import { Alert } from 'react-native'
import { AlertHost, alert } from './alert'

jest.unmock('./alert')

const colors = { surface: '', title: '', message: '', button: '', destructive: '', border: '' }
const host = (isLocked: boolean, isSignedIn = true) => (
  <AlertHost colors={colors} isDark isLocked={isLocked} isSignedIn={isSignedIn} />
)

const show = jest.spyOn(Alert, 'alert').mockImplementation()
const press = (button = 0) => show.mock.lastCall![2]![button]!.onPress!()
beforeEach(() => show.mockClear())

test('a question from before the lock takes no answer, and is asked again after it', async () => {
  const answers: string[] = []
  const ask = (title: string) => alert(title, '', [{ onPress: () => answers.push(title) }])

  const { rerender } = await render(host(false))
  ask('old')
  await rerender(host(true))
  press()
  ask('of the PIN screen')
  press()
  expect(answers).toEqual(['of the PIN screen'])
  expect(show.mock.lastCall![3]).toEqual({ userInterfaceStyle: 'dark' })

  await rerender(host(false))
  expect(show.mock.calls.map(([title]) => title)).toEqual(['old', 'of the PIN screen', 'old'])
  press()
  expect(answers).toEqual(['of the PIN screen', 'old'])
})

test('a question from before the lock is over when the session ends', async () => {
  const [cancel, goOn] = [jest.fn(), jest.fn()]
  const { rerender } = await render(host(false))
  alert('Delete?', '', [{ style: 'cancel', onPress: cancel }, { onPress: goOn }])
  await rerender(host(true))
  press(1)
  await rerender(host(false, false))
  expect([cancel, goOn, show].map(({ mock }) => mock.calls.length)).toEqual([1, 0, 1])
})

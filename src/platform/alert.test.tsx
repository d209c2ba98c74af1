import { act, render } from '@testing-library/react-native'
import { Alert, AppState, type AppStateStatus } from 'react-native'
import { AlertHost, alert } from './alert'
import { type Screens, screens } from './screens'

jest.unmock('./alert')

const colors = { surface: '', title: '', message: '', button: '', destructive: '', border: '' }
const host = (isLocked: boolean) => <AlertHost colors={colors} isDark isLocked={isLocked} />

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

test('what the PIN screen tells right after the start can be answered there', async () => {
  const answer = jest.fn()
  alert('Try again', '', [{ onPress: answer }])
  await render(host(true))
  press()
  expect(answer).toHaveBeenCalledTimes(1)
})

test('a question that is covered with its screen is asked again there, and is over when that is left', async () => {
  const place = (placeOf: ReturnType<Screens['placeOf']>) =>
    act(() => screens.set({ current: () => 'order', placeOf: () => placeOf }))
  const [cancel, goOn] = [jest.fn(), jest.fn()]
  const counts = () => [cancel, goOn, show].map(({ mock }) => mock.calls.length)
  await render(host(false))
  await place('in front')
  alert('Delete?', '', [{ style: 'cancel', onPress: cancel }, { onPress: goOn }])
  await place('covered')
  press(1)
  expect(counts()).toEqual([0, 0, 1])
  await place('in front')
  expect(counts()).toEqual([0, 0, 2])
  await place('covered')
  press(1)
  await place('gone')
  expect(counts()).toEqual([1, 0, 2])
})

test('what is asked while the app is put away is shown on the return, or after the lock that comes with it', async () => {
  jest.useFakeTimers()
  const listen = jest.spyOn(AppState, 'addEventListener')
  const { rerender } = await render(host(false))
  const tell = listen.mock.lastCall![1] as (state: AppStateStatus) => void
  const enter = (state: AppStateStatus) => {
    AppState.currentState = state
    tell(state)
  }
  enter('background')
  alert('Refused')
  expect(show).not.toHaveBeenCalled()
  enter('active')
  jest.runAllTimers()
  expect(show).toHaveBeenCalledTimes(1)

  enter('background')
  alert('Refused')
  enter('active')
  await rerender(host(true))
  jest.runAllTimers()
  expect(show).toHaveBeenCalledTimes(1)
  await rerender(host(false))
  expect(show).toHaveBeenCalledTimes(2)
  jest.useRealTimers()
})

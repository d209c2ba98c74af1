import { Alert, AppState, type AlertButton, type AlertOptions } from 'react-native'
import { alert } from './alert.android'

type Shown = { title?: string | null; buttons: AlertButton[]; options?: AlertOptions }

let shown: Shown | undefined
const phone = { isInFront: true }

/** As Android does it: there is one dialog, in front, and a newer one takes its place. */
jest.spyOn(Alert, 'alert').mockImplementation((title, _message, buttons = [], options) => {
  if (!phone.isInFront) return
  const former = shown
  shown = { title, buttons, options }
  former?.options?.onDismiss?.()
})

const press = () => {
  const [button] = shown!.buttons
  shown = undefined
  button!.onPress?.()
}

// oxlint-disable-next-line typescript/unbound-method -- the toolkit's own mock
const listeners = jest.mocked(AppState.addEventListener).mock.calls
const turn = (state: 'active' | 'background', isTold = true) => {
  phone.isInFront = state === 'active'
  if (!isTold) return
  AppState.currentState = state
  listeners.forEach(([, tell]) => tell(state))
}

beforeEach(() => turn('active'))

test('every dialog is shown until it is answered, in the order asked', () => {
  const answers: string[] = []
  const ask = (title: string, options?: AlertOptions) =>
    alert(title, '', [{ text: 'OK', onPress: () => answers.push(title) }], options)
  ask('first', { cancelable: false })
  ask('second')
  expect(shown?.title).toBe('first')
  // A library's own dialog, or the system, takes it away.
  Alert.alert('foreign')
  expect(shown?.title).toBe('first')
  press()
  expect(shown?.title).toBe('second')
  press()
  expect(shown).toBeUndefined()
  expect(answers).toEqual(['first', 'second'])
})

test('what is asked in the background comes when the app is in front again', () => {
  turn('background')
  alert('asleep')
  turn('active')
  expect(shown?.title).toBe('asleep')
  press()

  // The app hears a little late that it has left the front.
  turn('background', false)
  alert('just left')
  turn('active')
  expect(shown?.title).toBe('just left')
  press()
  turn('active')
  expect(shown).toBeUndefined()
})

test('a dialog that may be cancelled ends with a press beside it', () => {
  const onDismiss = jest.fn()
  alert('cancelable', '', undefined, { cancelable: true, onDismiss })
  alert('next')
  const { options } = shown!
  shown = undefined
  options?.onDismiss?.()
  expect(onDismiss).toHaveBeenCalledTimes(1)
  expect(shown!.title).toBe('next')
})

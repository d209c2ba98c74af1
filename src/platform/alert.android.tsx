import type { ComponentType } from 'react'
import { Alert, AppState } from 'react-native'
import type { AlertButton, AlertColors, AlertHostProps, AlertOptions } from './alert'

export type { AlertButton, AlertColors, AlertHostProps, AlertOptions }

type Dialog = { title: string; message?: string; buttons: AlertButton[]; options?: AlertOptions }

const waiting: Dialog[] = []
let lastShowing = 0

/**
 * Android has room for one dialog: a second one takes the first away, unanswered. One that is asked
 * for in the background never comes at all. So each waits for its turn, and is shown again until the
 * user has answered it.
 */
function showFirst() {
  const [dialog] = waiting
  if (!dialog || AppState.currentState !== 'active') return
  const showing = ++lastShowing
  const end = (answer: () => void) => {
    if (showing !== lastShowing) return
    lastShowing++
    waiting.shift()
    answer()
    showFirst()
  }
  const { title, message, buttons, options } = dialog
  const answering = buttons.map(button => ({
    ...button,
    onPress: () => end(() => button.onPress?.()),
  }))
  Alert.alert(title, message, answering, {
    ...options,
    onDismiss: () => {
      if (options?.cancelable) end(() => options.onDismiss?.())
      else if (showing === lastShowing) showFirst()
    },
  })
}

AppState.addEventListener('change', showFirst)

/**
 * Shows a dialog of the platform. Several are shown one at a time, in the order asked. Without
 * buttons it has one that closes it.
 */
export function alert(
  title: string,
  message?: string,
  buttons?: AlertButton[],
  options?: AlertOptions,
): void {
  const shown = buttons?.length ? buttons : [{ text: 'OK' }]
  if (waiting.push({ title, message, buttons: shown, options }) === 1) showFirst()
}

export const AlertHost: ComponentType<AlertHostProps> = () => null

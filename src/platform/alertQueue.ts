import { useEffect, useState, useSyncExternalStore } from 'react'
import { observable } from '@/design-system/observable'
import type { AlertButton, AlertOptions } from './alert'

export type Dialog = {
  id: number
  title: string
  message?: string
  buttons: AlertButton[]
  options: AlertOptions
}

let lastId = 0
const dialogs = observable<Dialog[]>([])

/**
 * Shows a dialog. Several are shown one at a time, in the order asked. Without buttons it has one
 * that closes it.
 */
export function alert(
  title: string,
  message?: string,
  buttons?: AlertButton[],
  options: AlertOptions = {},
): void {
  const shown = buttons?.length ? buttons : [{ text: 'OK' }]
  dialogs.set([...dialogs.get(), { id: ++lastId, title, message, buttons: shown, options }])
}

/** Ends the dialog, once: a second press on its way out does nothing. */
function close({ id }: Dialog, andThen?: () => void) {
  const others = dialogs.get().filter(dialog => dialog.id !== id)
  if (others.length === dialogs.get().length) return
  dialogs.set(others)
  andThen?.()
}

export const press = (dialog: Dialog, button: AlertButton) =>
  close(dialog, () => button.onPress?.())

/** A press beside the dialog, which only some allow. */
export function dismiss(dialog: Dialog) {
  if (dialog.options.cancelable) close(dialog, () => dialog.options.onDismiss?.())
}

const cancelOf = ({ buttons }: Dialog) => buttons.find(({ style }) => style === 'cancel')

/** The Escape key or the back button: presses what cancels, or the only button there is. */
export function leave(dialog: Dialog) {
  const { buttons, options } = dialog
  if (options.cancelable === false) return
  const button = cancelOf(dialog) ?? (buttons.length === 1 ? buttons[0] : undefined)
  if (button) press(dialog, button)
  else dismiss(dialog)
}

/** Nobody is there any more to answer them. */
function cancelQuestions() {
  for (const dialog of dialogs.get()) {
    const button = cancelOf(dialog)
    if (button) press(dialog, button)
  }
}

/**
 * The dialog to draw. While the app is locked only what was asked since then is shown. The others come
 * back with the unlock; with the end of the session the questions among them are over.
 */
export function useDialog(isLocked: boolean, isSignedIn: boolean): Dialog | undefined {
  useEffect(() => (isSignedIn ? cancelQuestions : undefined), [isSignedIn])
  const waiting = useSyncExternalStore(dialogs.subscribe, dialogs.get)
  const [lock, setLock] = useState({ isLocked, after: 0 })
  if (lock.isLocked !== isLocked) setLock({ isLocked, after: lastId })
  return waiting.find(({ id }) => !isLocked || id > lock.after)
}

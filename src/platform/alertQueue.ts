import { useEffect, useState, useSyncExternalStore } from 'react'
import { observable } from '@/design-system/observable'
import type { AlertButton, AlertOptions } from './alert'
import { type Screens, screens } from './screens'

export type Dialog = {
  id: number
  title: string
  message?: string
  buttons: AlertButton[]
  options: AlertOptions
  /** Where something was asked. What only tells something belongs to no screen. */
  screen?: string
}

const placeOf = ({ screen }: Dialog, present?: Screens) =>
  (screen && present?.placeOf(screen)) ?? 'in front'

const findCancel = (buttons?: AlertButton[]) => buttons?.find(({ style }) => style === 'cancel')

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
  const screen = findCancel(buttons) && screens.get()?.current()
  dialogs.set([...dialogs.get(), { id: ++lastId, title, message, buttons: shown, options, screen }])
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

/** The Escape key or the back button: presses what cancels, or the only button there is. */
export function leave(dialog: Dialog) {
  const { buttons, options } = dialog
  if (options.cancelable === false) return
  const button = findCancel(buttons) ?? (buttons.length === 1 ? buttons[0] : undefined)
  if (button) press(dialog, button)
  else dismiss(dialog)
}

/**
 * The dialog to draw. A question that is covered with its screen comes back with it, and is over when that
 * is left. What was told before a lock comes back with the unlock.
 */
export function useDialog(isLocked: boolean): Dialog | undefined {
  const waiting = useSyncExternalStore(dialogs.subscribe, dialogs.get)
  const present = useSyncExternalStore(screens.subscribe, screens.get)
  const [lock, setLock] = useState({ isLocked, after: 0 })
  if (lock.isLocked !== isLocked) setLock({ isLocked, after: lastId })

  useEffect(() => {
    for (const dialog of dialogs.get()) {
      const cancel = findCancel(dialog.buttons)
      if (cancel && placeOf(dialog, present) === 'gone') press(dialog, cancel)
    }
  }, [present])
  return waiting.find(
    dialog => (!isLocked || dialog.id > lock.after) && placeOf(dialog, present) === 'in front',
  )
}

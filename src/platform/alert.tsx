import { useEffect } from 'react'
import { Alert, type AlertButton, type AlertOptions } from 'react-native'

export type { AlertButton, AlertOptions }

/** Plain colours, so that the dialog follows the app's theme without knowing it. */
export type AlertColors = {
  surface: string
  title: string
  message: string
  /** Text of the buttons, and of those that destroy something. */
  button: string
  destructive: string
  border: string
}

/** The app's own, which may be another than the phone's. */
let userInterfaceStyle: AlertOptions['userInterfaceStyle']

let lastId = 0
/** What was asked up to this one can't be answered before the unlock. */
let lastLocked = 0
/** Pressed away meanwhile, with what would have cancelled. */
let unanswered: { ask: () => void; cancel?: AlertButton }[] = []

/**
 * Shows a dialog. Without buttons it has one that closes it. An iPhone lays a newer one over the older;
 * elsewhere they are shown in the order asked.
 */
export function alert(
  title: string,
  message?: string,
  buttons?: AlertButton[],
  options?: AlertOptions,
): void {
  const id = ++lastId
  const cancel = buttons?.find(({ style }) => style === 'cancel')
  const answering = (buttons?.length ? buttons : [{ text: 'OK' }]).map(
    ({ onPress, ...button }: AlertButton): AlertButton => ({
      ...button,
      onPress: () => (id > lastLocked ? onPress?.() : unanswered.push({ ask, cancel })),
    }),
  )
  const ask = () => Alert.alert(title, message, answering, { ...options, userInterfaceStyle })
  ask()
}

export type AlertHostProps = {
  colors: AlertColors
  isDark: boolean
  isLocked: boolean
  isSignedIn: boolean
}

/** Nobody is there any more to answer them. */
function cancelQuestions() {
  for (const { cancel } of unanswered) cancel?.onPress?.()
  unanswered = unanswered.filter(({ cancel }) => !cancel)
}

/**
 * Draws the dialogs where the app has its own. Stands once, at the app's root. An iPhone's can't be
 * taken away from in front of the lock: there a press on an old one does nothing, and it is asked again.
 */
export function AlertHost({ isDark, isLocked, isSignedIn }: AlertHostProps) {
  useEffect(() => {
    userInterfaceStyle = isDark ? 'dark' : 'light'
  }, [isDark])
  useEffect(() => (isSignedIn ? cancelQuestions : undefined), [isSignedIn])
  useEffect(() => {
    lastLocked = isLocked ? lastId : 0
    if (!isLocked) for (const { ask } of unanswered.splice(0)) ask()
  }, [isLocked])
  return null
}

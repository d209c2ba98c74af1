import { useEffect, useRef, useSyncExternalStore } from 'react'
import { Alert, type AlertButton, type AlertOptions, AppState } from 'react-native'
import { screens } from './screens'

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

type Question = { id: number; screen?: string; cancel?: AlertButton; ask: () => void }

/** Asked, or pressed away, while nobody could answer them. */
let unanswered: Question[] = []

const placeOf = ({ screen }: Question) => (screen && screens.get()?.placeOf(screen)) ?? 'in front'

const canAnswer = (question: Question) =>
  question.id > lastLocked && placeOf(question) === 'in front'

/** An iPhone never shows what is asked while the app is put away. */
const isAway = () => AppState.currentState === 'background'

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
  const cancel = buttons?.find(({ style }) => style === 'cancel')
  const question: Question = {
    id: ++lastId,
    // What only tells something belongs to no screen.
    screen: cancel && screens.get()?.current(),
    cancel,
    ask: () => Alert.alert(title, message, answering, { ...options, userInterfaceStyle }),
  }
  const answering = (buttons?.length ? buttons : [{ text: 'OK' }]).map(
    ({ onPress, ...button }: AlertButton): AlertButton => ({
      ...button,
      onPress: () => (canAnswer(question) ? onPress?.() : unanswered.push(question)),
    }),
  )
  if (isAway()) unanswered.push(question)
  else question.ask()
}

export type AlertHostProps = {
  colors: AlertColors
  isDark: boolean
  isLocked: boolean
}

/** Asks again what can be answered now. What was asked on a screen that is left is over. */
function askAgain() {
  if (isAway()) return
  const waiting = unanswered.splice(0)
  unanswered = waiting.filter(question => !canAnswer(question) && placeOf(question) !== 'gone')
  for (const question of waiting) {
    if (placeOf(question) === 'gone') question.cancel?.onPress?.()
    else if (canAnswer(question)) question.ask()
  }
}

/**
 * Draws the dialogs where the app has its own. Stands once, at the app's root. An iPhone's can't be taken
 * away from in front of the lock, or of a screen that covers theirs: there a press on an old one does
 * nothing, and it is asked again.
 */
export function AlertHost({ isDark, isLocked }: AlertHostProps) {
  const present = useSyncExternalStore(screens.subscribe, screens.get)
  useEffect(() => {
    userInterfaceStyle = isDark ? 'dark' : 'light'
  }, [isDark])
  const wasLocked = useRef(isLocked)
  useEffect(() => {
    // Every start begins locked: what was asked before this stands is about the lock itself.
    if (wasLocked.current === isLocked) return
    wasLocked.current = isLocked
    lastLocked = isLocked ? lastId : 0
  }, [isLocked])
  useEffect(askAgain, [isLocked, present])
  useEffect(() => {
    const subscription = AppState.addEventListener('change', state => {
      // After a long absence the lock comes first.
      if (state === 'active') setTimeout(askAgain)
    })
    return () => subscription.remove()
  }, [])
  return null
}

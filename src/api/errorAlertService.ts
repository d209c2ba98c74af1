import { getState } from '@/store/handle'

let isVisible = false
const waiting = new Set<() => void>()

/** From the moment there is something to tell: the alert itself opens a little later. */
const isShowing = () => isVisible || Boolean(getState().error.messageKey)

/** Lets code wait until the user has read the global error alert. */
export const errorAlertService = {
  getIsAlertVisible: isShowing,
  setErrorAlertVisibility(visible: boolean) {
    isVisible = visible
    if (isShowing()) return
    const callbacks = [...waiting]
    waiting.clear()
    callbacks.forEach(callback => callback())
  },
  /** Runs the callback once the alert is closed: at once when none is showing. */
  onDismiss(callback: () => void) {
    if (isShowing()) waiting.add(callback)
    else callback()
  },
}

let isVisible = false
const waiting = new Set<() => void>()

/** Lets code wait until the user has read the global error alert. */
export const errorAlertService = {
  getIsAlertVisible: () => isVisible,
  setErrorAlertVisibility(visible: boolean) {
    const closes = isVisible && !visible
    isVisible = visible
    if (!closes) return
    const callbacks = [...waiting]
    waiting.clear()
    callbacks.forEach(callback => callback())
  },
  /** Runs the callback once the alert is closed: at once when none is showing. */
  onDismiss(callback: () => void) {
    if (isVisible) waiting.add(callback)
    else callback()
  },
}

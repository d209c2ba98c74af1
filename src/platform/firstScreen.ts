/** The first screen stands by then at the latest; a start that hangs is reported all the same. */
const LONGEST_WAIT = 15_000
/** A moment for the first screen's own scripts, which must not wait behind the large libraries. */
const REST = 800

let show: () => void
const shown = new Promise<void>(resolve => {
  show = resolve
})

/** Told by the splash screen when it goes away. */
export const firstScreenShown = () => show()

let rested: Promise<void> | undefined

/** Resolves once the first screen stands and the app has a moment to spare. */
export const afterFirstScreen = () =>
  (rested ??= new Promise(resolve => {
    const timer = setTimeout(resolve, LONGEST_WAIT)
    void shown.then(() => {
      clearTimeout(timer)
      setTimeout(resolve, REST)
    })
  }))

// The browser's back button is the system's. A page hears of it only once it has gone back, and not
// at all when that leaves the page. So the app stands twice in the history: a press that was dealt
// with is undone by going forward again, any other leaves the app.

const listeners: (() => boolean)[] = []

const isSecondEntry = () => !!(history.state as { isSecondEntry?: boolean } | null)?.isSecondEntry

function standTwice() {
  if (!isSecondEntry()) history.pushState({ isSecondEntry: true }, '')
}

window.addEventListener('popstate', () => {
  if (isSecondEntry()) return
  if ([...listeners].reverse().some(listener => listener())) {
    history.forward()
  } else {
    history.back()
    // In a new tab there is nothing to go back to, and the app goes on.
    setTimeout(standTwice, 1000)
  }
})

export function onBack(listener: () => boolean): () => void {
  standTwice()
  listeners.push(listener)
  return () => {
    listeners.splice(listeners.indexOf(listener), 1)
  }
}

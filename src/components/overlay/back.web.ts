// The browser's back button is the system's. A page hears of it only once it has gone back, and not
// at all when that leaves the page. So while somebody listens, the current history entry stands
// there twice: going back then stays on the same screen, and a press that was dealt with is undone
// by going forward again.

type Mark = {
  /** The second of two entries of one screen. */
  isCopy?: boolean
  /** The entry's place in the history. */
  place?: number
}

const listeners: (() => boolean)[] = []
/** Steps through the history that the page itself has asked for. */
let ownSteps = 0
let isReturning = false

const read = (): Required<Mark> => {
  const { isCopy = false, place = 0 } = (history.state ?? {}) as Mark
  return { isCopy, place }
}
let here = read()

const push = history.pushState.bind(history)
const replace = history.replaceState.bind(history)
const go = history.go.bind(history)

function add(state: unknown, isCopy: boolean, title = '', url?: string | URL | null) {
  push({ ...(state as object), isCopy, place: here.place + 1 }, title, url)
  here = read()
  // A step that led nowhere has no answer to wait for.
  ownSteps = 0
}

history.pushState = (state, ...rest) => {
  add(state, false, ...rest)
}
history.replaceState = (state, ...rest) => {
  replace({ ...state, ...here }, ...rest)
}
history.go = (steps = 0) => {
  if (steps) ownSteps++
  go(steps)
}
history.back = () => history.go(-1)
history.forward = () => history.go(1)

const isDealtWith = () => [...listeners].reverse().some(listener => listener())

window.addEventListener(
  'popstate',
  event => {
    const left = here
    here = read()
    if (isReturning) {
      isReturning = false
      event.stopImmediatePropagation()
      return
    }
    if (ownSteps) {
      ownSteps--
      return
    }
    if (here.place >= left.place) return
    if (isDealtWith()) {
      event.stopImmediatePropagation()
      isReturning = true
      go(left.place - here.place)
    } else if (left.isCopy) {
      event.stopImmediatePropagation()
      history.go(-1)
    }
  },
  true,
)

export function onBack(listener: () => boolean): () => void {
  if (!here.isCopy) add(history.state, true)
  listeners.push(listener)
  return () => {
    listeners.splice(listeners.indexOf(listener), 1)
  }
}

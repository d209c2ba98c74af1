import { askFirst } from '@/api/askFirst'
import { TEXT } from '@/i18n/texts'
import { isAnyUnsaved } from '@/navigation/unsaved'
import { whenIdle } from '@/platform/idle'

let waiting: ((mayLeave: boolean) => void) | undefined

function answer(mayLeave: boolean) {
  waiting?.(mayLeave)
  waiting = undefined
}

/** Who asks again meanwhile, as after an unlock, gets the answer to the question that stands there. */
const ask = () =>
  new Promise<boolean>(resolve => {
    const isAsked = waiting !== undefined
    waiting?.(false)
    waiting = resolve
    if (isAsked) return
    const [leave, stay] = [() => answer(true), () => answer(false)]
    askFirst(TEXT.WARNING_CONFIRM_DISCARD_CHANGES, leave, undefined, stay)
  })

/** No form outlives its company, and nobody loses one unasked. */
export async function mayLeaveForms() {
  // A save that has just ended closes its form, or leaves it open, with the next drawing.
  await whenIdle(1000)
  return !isAnyUnsaved() || ask()
}

import { askFirst } from '@/api/askFirst'
import { TEXT } from '@/i18n/texts'
import { isAnyUnsaved } from '@/navigation/unsaved'

let waiting: ((mayLeave: boolean) => void) | undefined

function answer(mayLeave: boolean) {
  waiting?.(mayLeave)
  waiting = undefined
}

/**
 * No form outlives its company, and nobody loses one unasked. Who asks again meanwhile, as after an unlock,
 * gets the answer to the question that stands there.
 */
export const mayLeaveForms = () =>
  new Promise<boolean>(resolve => {
    if (!isAnyUnsaved()) return resolve(true)
    const isAsked = waiting !== undefined
    waiting?.(false)
    waiting = resolve
    if (isAsked) return
    const [leave, stay] = [() => answer(true), () => answer(false)]
    askFirst(TEXT.WARNING_CONFIRM_DISCARD_CHANGES, leave, undefined, stay)
  })

import { askFirst } from '@/api/askFirst'
import { TEXT } from '@/i18n/texts'
import { isAnyUnsaved } from '@/navigation/unsaved'

/** No form outlives its company, and nobody loses one unasked. */
export const mayLeaveForms = () =>
  new Promise<boolean>(resolve => {
    if (!isAnyUnsaved()) return resolve(true)
    const [leave, stay] = [() => resolve(true), () => resolve(false)]
    askFirst(TEXT.WARNING_CONFIRM_DISCARD_CHANGES, leave, undefined, stay)
  })

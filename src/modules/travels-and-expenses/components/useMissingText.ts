import type { TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'

/** Tells what something still lacks, by the names of its fields: nothing, once it lacks none. */
export function useMissingText() {
  const translate = useTranslate()
  return (names: TextKey[]) =>
    names.length > 0
      ? `${translate('MISSING')}: ${names.map(name => translate(name)).join(', ')}`
      : undefined
}

import type { TextEntry } from '@/i18n/texts'
import { internationalize, type TextParams } from '@/i18n/translate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'

/** Gives a function for the text of a table entry, or else of a plain text, in the session's language. */
export function useEntryText() {
  const language = useAppSelector(getLanguage)
  return (textKey?: TextEntry, plainText?: string, params?: TextParams) =>
    internationalize({ language, textKey, plainText, params })
}

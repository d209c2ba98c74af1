import { internationalize } from '@/i18n/translate'
import type { TextEntry } from '@/i18n/texts'
import { useAppSelector } from '@/store/hooks'

/** Placeholder values of a text; a number is shown in its decimal form. */
export type EntryParams = Record<string, string | number>

/** Gives a function for the text of a table entry, or else of a plain text, in the session's language. */
export function useEntryText() {
  const language = useAppSelector(state => state.session.language)
  return (textKey?: TextEntry, plainText?: string, params: EntryParams = {}) =>
    internationalize({
      language,
      textKey,
      plainText,
      params: Object.fromEntries(
        Object.entries(params).map(([name, value]) => [name, String(value)]),
      ),
    })
}

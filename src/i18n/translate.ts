import type { TextEntry } from './texts'

/** Placeholder values of a text; a number is shown in its decimal form. */
export type TextParams = Record<string, string | number>

type Translation = {
  language?: string
  textKey?: TextEntry
  /** Shown when there is no `textKey`. */
  plainText?: string
  params?: TextParams
}

/**
 * The text that a user of this language reads, with its placeholders filled in. Charts also call it
 * inside their animations, on the UI thread.
 */
export function internationalize({ language, textKey, plainText, params = {} }: Translation) {
  'worklet'
  const source = textKey ? textKey[language === 'en' ? 'en' : 'no'] : plainText
  return Object.entries(params).reduce(
    (text, [name, value]) => text.replaceAll(`{${name}}`, () => `${value}`),
    source ?? '',
  )
}

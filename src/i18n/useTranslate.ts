import { useCallback } from 'react'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { TEXT, type TextKey } from './texts'
import { internationalize, type TextParams } from './translate'

/**
 * Gives a function that turns a key's name into its text in the language of the session; a name
 * that is no key gives the plain text, if there is one.
 */
export function useTranslate() {
  const language = useAppSelector(getLanguage)
  // Effects run again in the new language because this function is a new one exactly then.
  return useCallback(
    (key: TextKey, params?: TextParams, plainText?: string) =>
      internationalize({ language, textKey: TEXT[key], plainText, params }),
    [language],
  )
}

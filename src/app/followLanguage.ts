import { setWords } from '@/design-system/words'
import { TEXT } from '@/i18n/texts'
import { internationalize } from '@/i18n/translate'
import { setPageLanguage } from '@/platform/pageLanguage'
import type { store as Store } from '@/store/store'
import { setGlobalLocale } from '@/utils/dates'

/**
 * Lets what doesn't read the store follow the language of the session, before any screen is drawn in
 * a new one.
 */
export function followLanguage(store: typeof Store) {
  let followed: string | undefined
  store.subscribe(() => {
    const { language } = store.getState().session
    if (language === followed) return
    followed = language
    setGlobalLocale(language)
    setPageLanguage(language === 'en' ? 'en' : 'nb')
    setWords({ back: internationalize({ language, textKey: TEXT.BUTTON_BACK }) })
  })
}

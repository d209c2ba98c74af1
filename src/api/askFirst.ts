import { TEXT, type TextEntry } from '@/i18n/texts'
import { internationalize } from '@/i18n/translate'
import { alert } from '@/platform/alert'
import { getState } from '@/store/handle'

/** Asks before something that can't be called back, such as a deletion. Only "Yes" goes on. */
export function askFirst(
  messageKey: TextEntry,
  goOn: () => unknown,
  titleKey: TextEntry = TEXT.WARNING,
  stay?: () => void,
): void {
  const { language } = getState().session
  const translate = (textKey: TextEntry) => internationalize({ language, textKey })
  alert(
    translate(titleKey),
    translate(messageKey),
    [
      { text: translate(TEXT.BUTTON_CANCEL).toUpperCase(), style: 'cancel', onPress: stay },
      { text: translate(TEXT.BUTTON_YES).toUpperCase(), onPress: () => void goOn() },
    ],
    { cancelable: true, onDismiss: stay },
  )
}

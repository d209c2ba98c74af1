import { TEXT, type TextEntry } from '@/i18n/texts'
import { internationalize } from '@/i18n/translate'
import { alert } from '@/platform/alert'
import { getState } from '@/store/handle'

/** Tells the user something in a one-button alert; resolves when the button is pressed. */
export function showAlert(
  titleKey: TextEntry,
  messageKey: TextEntry,
  callback?: () => void,
): Promise<void> {
  const { language } = getState().session
  const translate = (textKey: TextEntry) => internationalize({ language, textKey })
  return new Promise(resolve => {
    const onPress = () => {
      callback?.()
      resolve()
    }
    const button = { text: translate(TEXT.BUTTON_OK), onPress }
    alert(translate(titleKey), translate(messageKey), [button], { cancelable: false })
  })
}

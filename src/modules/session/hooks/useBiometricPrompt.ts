import { useTranslate } from '@/i18n/useTranslate'
import { type BiometryType, LdgLocalAuthentication } from '@/native/LdgLocalAuthentication'

/** Gives a function that lets the phone recognise its user; it rejects when the phone didn't. */
export function useBiometricPrompt() {
  const translate = useTranslate()
  return (type: BiometryType) =>
    LdgLocalAuthentication.authenticate({
      title: translate('AUTHENTICATION_MODAL_TITLE'),
      description: translate(
        type === LdgLocalAuthentication.TOUCH_ID
          ? 'AUTHENTICATION_MODAL_FINGERPRINT_MESSAGE'
          : 'AUTHENTICATION_MODAL_FACEID_MESSAGE',
      ),
      cancelButtonText: translate('BUTTON_CANCEL'),
    })
}

import { scale } from '@ldg/loomwright-shared'
import { Platform, StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { useHardwareBackPress } from '@/components/hooks/useHardwareBackPress'
import { useActOnce } from '@/design-system/useActOnce'
import { TEXT, type TextKey } from '@/i18n/texts'
import { LdgLocalAuthentication } from '@/native/LdgLocalAuthentication'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { LogoScreenContainer } from '../components/LogoScreenContainer'
import { SetupTexts } from '../components/SetupTexts'
import { useBiometricPrompt } from '../hooks/useBiometricPrompt'
import {
  biometrySetupDone,
  biometrySetupSkipped,
  setSupportedBiometryType,
} from '../store/sessionActions'
import { getSupportedBiometryType } from '../store/sessionSelectors'

const { FACE_ID, NONE } = LdgLocalAuthentication

const anyBiometry: [TextKey, TextKey] = ['ACTIVATE_BIOMETRIC_TITLE', 'ACTIVATE_BIOMETRIC_TEXT']
const face: [TextKey, TextKey] = ['ACTIVATE_FACE_ID_TITLE', 'ACTIVATE_FACE_ID_TEXT']
const finger: [TextKey, TextKey] = ['ACTIVATE_FINGERPRINT_TITLE', 'ACTIVATE_FINGERPRINT_TEXT']

/** Offers to unlock the app with the phone's biometry. */
export function BiometrySetupScreen() {
  const dispatch = useAppDispatch()
  const prompt = useBiometricPrompt()
  const biometryType = useAppSelector(getSupportedBiometryType)
  const iosTexts = biometryType === FACE_ID ? face : finger
  const [title, description] = Platform.OS === 'ios' ? iosTexts : anyBiometry

  const enable = useActOnce(async () => {
    try {
      const type = await LdgLocalAuthentication.isEnrolled()
      dispatch(setSupportedBiometryType(type))
      await prompt(type)
      dispatch(biometrySetupDone())
    } catch {
      dispatch(setSupportedBiometryType(NONE))
      dispatch(biometrySetupSkipped())
    }
  })

  // The set-up is gone through once; there is nothing to go back to.
  useHardwareBackPress(() => undefined)

  return (
    <LogoScreenContainer>
      <View testID="biometric-setup-screen" style={styles.content}>
        <SetupTexts title={title} description={description} />
        <Button
          type="tertiary"
          titleKey={TEXT.BUTTON_SECURITY_ONBOARDING_SKIP_STEP}
          onPress={() => dispatch(biometrySetupSkipped())}
          containerStyle={styles.skip}
        />
        <Button
          titleKey={TEXT.BUTTON_ENABLE}
          onPress={() => void enable()}
          containerStyle={styles.enable}
          buttonStyle={styles.enableButton}
        />
      </View>
    </LogoScreenContainer>
  )
}

const styles = StyleSheet.create({
  content: { flex: 1 },
  skip: { marginTop: scale(24), alignSelf: 'center' },
  enable: { marginTop: scale(8), alignSelf: 'center' },
  enableButton: { width: scale(104) },
})

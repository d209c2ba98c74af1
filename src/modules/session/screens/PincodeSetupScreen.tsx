import { scale } from '@ldg/loomwright-shared'
import { useNavigation, useRoute } from '@react-navigation/native'
import { useLayoutEffect, useRef, useState } from 'react'
import { Platform, ScrollView, StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { useHardwareBackPress } from '@/components/hooks/useHardwareBackPress'
import { Pincode, type PincodeHandle } from '@/components/inputs/Pincode'
import { Text } from '@/components/layout/Text'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { useAppDispatch } from '@/store/hooks'
import { ButtonContainer } from '../components/ButtonContainer'
import { LogoScreenContainer } from '../components/LogoScreenContainer'
import { SetupTexts } from '../components/SetupTexts'
import type { PinSetupParams } from '../store/securitySetupSagas'
import { pincodeSetupDone } from '../store/sessionActions'

const LENGTH = 4

/** Takes a new PIN code, twice. */
export function PincodeSetupScreen() {
  const dispatch = useAppDispatch()
  const colors = useOldThemedColors()
  const navigation = useNavigation()
  const params = useRoute().params as PinSetupParams
  const { enableBiometry, skipSummary } = params
  const input = useRef<PincodeHandle>(null)
  const [entry, setEntry] = useState('')
  const [confirmation, setConfirmation] = useState('')
  const [isConfirming, setConfirming] = useState(false)
  const [isDifferent, setDifferent] = useState(false)
  const isComplete = (isConfirming ? confirmation : entry).length === LENGTH

  const empty = () => {
    setConfirmation('')
    input.current?.clear()
    input.current?.focus()
  }
  const takeCode = (code: string) => {
    if (!isConfirming) {
      setEntry(code)
      return
    }
    setConfirmation(code)
    setDifferent(false)
  }
  const submit = () => {
    if (!isComplete) return
    if (!isConfirming) {
      setConfirming(true)
      empty()
    } else if (confirmation === entry) {
      dispatch(pincodeSetupDone(entry, skipSummary, enableBiometry))
    } else {
      setDifferent(true)
      empty()
    }
  }
  // Somebody who mistyped the first code could never confirm it.
  const startAgain = () => {
    setEntry('')
    setConfirming(false)
    setDifferent(false)
    empty()
  }

  // Nobody gets past the first set-up; a code that is only changed can stay as it was.
  useHardwareBackPress(isConfirming ? startAgain : () => undefined, isConfirming || !skipSummary)
  useLayoutEffect(() => {
    navigation.getParent()?.setOptions({ gestureEnabled: skipSummary })
  }, [navigation, skipSummary])

  const texts = () => {
    if (enableBiometry && Platform.OS !== 'ios')
      return {
        title: 'BIOMETRIC_ACTIVATED_TITLE',
        description: 'BIOMETRIC_ACTIVATED_TEXT',
      } as const
    const { title = 'ACTIVATE_PIN_CODE_TITLE', description = 'ACTIVATE_PIN_CODE_TEXT' } = params
    return { title, description }
  }

  return (
    <LogoScreenContainer>
      <ScrollView
        testID="pincode-setup-screen"
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        <SetupTexts
          {...texts()}
          {...(isConfirming && { title: 'CONFIRM_PIN_CODE_TITLE', isDescriptionHidden: true })}
        />
        <Pincode ref={input} onPincodeEntered={takeCode} onSubmit={submit} />
        <View style={styles.message}>
          {isDifferent && (
            <Text
              role="alert"
              textKey={TEXT.PIN_CODE_DOES_NOT_MATCH}
              style={[styles.difference, { color: colors.error }]}
            />
          )}
        </View>
        <ButtonContainer onSubmit={submit} isDisabled={!isComplete} />
        {isConfirming && (
          <Button
            type="tertiary"
            titleKey={TEXT.BUTTON_BACK}
            onPress={startAgain}
            containerStyle={styles.back}
          />
        )}
      </ScrollView>
    </LogoScreenContainer>
  )
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: scale(14), paddingBottom: scale(14) },
  // Room for two lines, so that the button stays where it is.
  message: { minHeight: scale(40) },
  difference: { fontSize: scale(14), lineHeight: scale(20), textAlign: 'center' },
  back: { alignSelf: 'center' },
})

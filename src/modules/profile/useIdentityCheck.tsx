import { scale, SPACING } from '@ldg/loomwright-shared'
import { type ReactNode, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { useOnceGone } from '@/components/hooks/useOnceGone'
import { Pincode, type PincodeHandle } from '@/components/inputs/Pincode'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { useActOnce } from '@/design-system/useActOnce'
import { TEXT } from '@/i18n/texts'
import { AttemptsLeft } from '@/modules/session/components/AttemptsLeft'
import { useBiometricPrompt } from '@/modules/session/hooks/useBiometricPrompt'
import { usePasswordRecheck } from '@/modules/session/hooks/usePasswordRecheck'
import {
  selectIsPasswordRequired,
  selectIsPincodeSet,
  selectIsRecheckingPassword,
} from '@/modules/session/store/loginSlice'
import {
  getIsBiometryEnabled,
  getSupportedBiometryType,
} from '@/modules/session/store/sessionSelectors'
import { sessionThunks } from '@/modules/session/store/sessionThunks'
import { getState } from '@/store/handle'
import { useAppDispatch, useAppSelector } from '@/store/hooks'

/**
 * For what only the owner of the session may do, not whoever holds the open app. Gives a function
 * that asks for biometry or the PIN code first, and the sheet that does so, which the caller draws.
 */
export function useIdentityCheck(): [ask: (act: () => void) => void, sheet: ReactNode] {
  const prompt = useBiometricPrompt()
  const [wish, setWish] = useState<() => void>()
  const [later, handleHidden] = useOnceGone()

  const ask = (act: () => void) => {
    const state = getState()
    if (!selectIsPincodeSet(state)) {
      act()
      return
    }
    const askForPincode = () => {
      // What was granted before doesn't count for this.
      later()
      setWish(() => act)
    }
    // After five wrong codes biometry doesn't help either.
    if (getIsBiometryEnabled(state) && !selectIsPasswordRequired(state))
      void prompt(getSupportedBiometryType(state)).then(act, askForPincode)
    else askForPincode()
  }

  const sheet = (
    <BottomHalfModal
      isVisible={wish !== undefined}
      onClose={() => setWish(undefined)}
      onModalHide={handleHidden}
      textKey={TEXT.ENTER_PIN_CODE_TITLE}
      hideSaveButton
    >
      <PincodeQuestion
        onConfirmed={() => {
          later(wish)
          setWish(undefined)
        }}
      />
    </BottomHalfModal>
  )
  return [ask, sheet]
}

function PincodeQuestion({ onConfirmed }: { onConfirmed: () => void }) {
  const dispatch = useAppDispatch()
  const input = useRef<PincodeHandle>(null)
  const [isAfterWrongCode, setAfterWrongCode] = useState(false)
  const isPasswordRequired = useAppSelector(selectIsPasswordRequired)
  const isRecheckingPassword = useAppSelector(selectIsRecheckingPassword)
  const recheckPassword = usePasswordRecheck()

  const signInWithPassword = async () => {
    if (await recheckPassword()) onConfirmed()
  }

  const enterPincode = useActOnce(async (pincode: string) => {
    const isRight = await dispatch(sessionThunks.loginWithPincode(pincode))
      .unwrap()
      .catch(() => false)
    if (isRight) {
      onConfirmed()
      return
    }
    setAfterWrongCode(true)
    input.current?.clear()
    if (selectIsPasswordRequired(getState())) void signInWithPassword()
  })

  return (
    <View style={styles.question}>
      {!isPasswordRequired && (
        <>
          <Pincode ref={input} onPincodeEntered={pincode => void enterPincode(pincode)} />
          <AttemptsLeft isAfterWrongCode={isAfterWrongCode} />
        </>
      )}
      <Button
        type="tertiary"
        titleKey={TEXT.BUTTON_SWITCH_TO_USERNAME_LOGIN}
        loading={isRecheckingPassword}
        disabled={isRecheckingPassword}
        onPress={() => void signInWithPassword()}
        containerStyle={styles.password}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  question: { minHeight: scale(180), paddingHorizontal: SPACING.MD, paddingBottom: SPACING.MD },
  password: { marginTop: 'auto', alignSelf: 'center' },
})

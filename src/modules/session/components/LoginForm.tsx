import { useEffect, useEffectEvent, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { config } from '@/config'
import { scale } from '@/design-system/sizes'
import { TEXT, type TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { prepareSignOn } from '@/platform/signOn'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { trackClick } from '@/utils/analytics'
import { openURL } from '@/utils/linking'
import {
  loginActions,
  selectIsLoggingInUsingConnect,
  selectIsLoginFromWeb,
} from '../store/loginSlice'
import {
  selectCredentialsFetchingInProgress,
  selectIsLoadingAccounts,
} from '../store/sessionSelectors'

type LoginFormProps = {
  /** Starts the sign-on. */
  onConnectLogin: () => void
  btnTxt: TextKey
}

/** Lets the app settle before the browser opens by itself. */
const PAUSE = 1000

const forgottenPasswordPage = `${config.CONNECT_ISSUER}/forgot?clientId=${encodeURIComponent(config.CONNECT_CLIENT_ID)}`

/** The way to the sign-on service's page, which also opens by itself after a link from the web. */
export function LoginForm({ onConnectLogin, btnTxt }: LoginFormProps) {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const isLoginFromWeb = useAppSelector(selectIsLoginFromWeb)
  const isSigningOn = useAppSelector(selectIsLoggingInUsingConnect)
  const isLoadingAccounts = useAppSelector(selectIsLoadingAccounts)
  const isCreatingCredentials = useAppSelector(selectCredentialsFetchingInProgress)
  const isBusy = isSigningOn || isLoadingAccounts || isCreatingCredentials

  useEffect(() => {
    // The form is drawn first.
    const frame = requestAnimationFrame(() => {
      setTimeout(() => prepareSignOn(config.CONNECT_ISSUER))
    })
    return () => cancelAnimationFrame(frame)
  }, [])

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])

  const startByItself = useEffectEvent(() => {
    // The button may have been pressed meanwhile.
    if (!isBusy) onConnectLogin()
  })
  useEffect(() => {
    if (!isLoginFromWeb) return
    timer.current = setTimeout(startByItself, PAUSE)
    // One link starts one sign-on.
    dispatch(loginActions.setLoginFromWeb(false))
  }, [isLoginFromWeb, dispatch])

  const requestPassword = () => {
    trackClick({ label: 'forgot_password', action: 'forgot_password' })
    // A failure is logged there.
    openURL(forgottenPasswordPage).catch(() => undefined)
  }

  return (
    <View style={styles.form}>
      <Button
        titleKey={TEXT[btnTxt]}
        accessibilityLabel={translate('A11Y_LABEL_LOGIN')}
        loading={isBusy}
        disabled={isBusy}
        onPress={onConnectLogin}
        testID="login-button"
        buttonStyle={styles.login}
      />
      <Button
        type="tertiary"
        titleKey={TEXT.LINK_FORGOT_PASSWORD}
        accessibilityLabel={translate('A11Y_LABEL_FORGOT_PASSWORD')}
        onPress={requestPassword}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  form: { alignItems: 'center', gap: scale(8) },
  login: { width: scale(240) },
})

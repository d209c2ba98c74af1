import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { LdgLocalAuthentication } from '@/native/LdgLocalAuthentication'
import { useAppDispatch } from '@/store/hooks'
import { LoginForm } from '../components/LoginForm'
import { LogoScreenContainer } from '../components/LogoScreenContainer'
import { clearAccounts, setSupportedBiometryType } from '../store/sessionActions'
import { sessionThunks } from '../store/sessionThunks'

/** Where somebody who isn't signed in begins. */
export function LoginScreen() {
  const dispatch = useAppDispatch()

  // The set-up after the sign-in offers what the phone has.
  useEffect(() => {
    void LdgLocalAuthentication.isEnrolled()
      .catch(() => LdgLocalAuthentication.NONE)
      .then(type => dispatch(setSupportedBiometryType(type)))
  }, [dispatch])

  const login = () => {
    dispatch(clearAccounts())
    void dispatch(sessionThunks.loginUsingConnect())
  }

  return (
    <LogoScreenContainer>
      <View testID="login-screen" style={styles.middle}>
        <LoginForm onConnectLogin={login} btnTxt="BUTTON_LOGIN" />
      </View>
    </LogoScreenContainer>
  )
}

const styles = StyleSheet.create({ middle: { flex: 1, justifyContent: 'center' } })

import type { ReactNode } from 'react'
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Background } from './Background'
import { LedgoraLogo } from './LedgoraLogo'

/** The frame of the sign-in, the PIN code and the security set-up: the logo above the content. */
export function LogoScreenContainer({ children }: { children?: ReactNode }) {
  const { top, right, bottom, left } = useSafeAreaInsets()
  return (
    <Background>
      <View
        style={[
          styles.fill,
          { paddingTop: top, paddingRight: right, paddingBottom: bottom, paddingLeft: left },
        ]}
      >
        <KeyboardAvoidingView behavior="padding" style={styles.fill}>
          <LedgoraLogo />
          {children}
        </KeyboardAvoidingView>
      </View>
    </Background>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })

import { FONT_WEIGHT, PALETTE } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { TEXT } from '@/i18n/texts'
import { BackButton } from '../buttons/BackButton'
import { Button } from '../buttons/Button'
import { Text } from '../layout/Text'
import { Base, Mixins } from '../theme'

type CameraNotAllowedProps = {
  goBack: () => void
  handlePermissions: () => void
  /** What can be done without the camera. */
  children?: ReactNode
}

/** Stands in for the camera while the app may not use it. */
export function CameraNotAllowed({ goBack, handlePermissions, children }: CameraNotAllowedProps) {
  return (
    <SafeAreaView style={styles.screen}>
      <View style={styles.top}>
        <BackButton goBack={goBack} />
      </View>
      <View style={styles.upperHalf}>
        <Text accessibilityRole="header" textKey={TEXT.PERMISSION_NEEDED} style={styles.title} />
        <Text textKey={TEXT.CAMERA_PERMISSION_REQUEST} style={styles.text} />
        <Button
          titleKey={TEXT.ALLOW_BUTTON}
          uppercase
          icon={{ iconSet: 'MaterialCommunityIcons', name: 'check', size: Mixins.scale(32) }}
          onPress={handlePermissions}
          buttonTextStyle={styles.buttonText}
          containerStyle={styles.button}
        />
      </View>
      <View style={styles.lowerHalf}>{children}</View>
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PALETTE.BLACK },
  top: {
    position: 'absolute',
    zIndex: 1,
    top: 0,
    paddingTop: Base.spacing.md,
    paddingHorizontal: Base.spacing.md,
  },
  upperHalf: { height: '50%', justifyContent: 'flex-end', paddingHorizontal: Base.spacing.lg },
  lowerHalf: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: Base.spacing.sm,
    padding: Base.spacing.md,
  },
  title: {
    color: PALETTE.WHITE,
    fontSize: Mixins.scale(20),
    fontWeight: FONT_WEIGHT.MEDIUM,
    textAlign: 'center',
    marginBottom: Base.spacing.lg,
  },
  text: {
    color: PALETTE.WHITE,
    fontSize: Mixins.scale(16),
    textAlign: 'center',
    marginBottom: Base.spacing.xl,
    paddingHorizontal: Base.spacing.sm,
  },
  button: { marginHorizontal: Base.spacing.lg },
  buttonText: { fontWeight: FONT_WEIGHT.REGULAR },
})

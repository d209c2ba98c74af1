import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { Text } from '@/components/layout/Text'
import { Picture } from '@/components/theme/Picture'
import { getOldThemedColors } from '@/components/theme/themedColors'
import { PALETTE } from '@/design-system/colors'
import { scale } from '@/design-system/sizes'
import { TEXT } from '@/i18n/texts'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { useAppSelector } from '@/store/hooks'

/** Stands in place of a screen that failed, and offers to start the app again. */
export function CrashScreen({ onReload }: { onReload: () => void }) {
  const theme = useAppSelector(themeSelector)
  const isDark = theme === 'dark'
  const colors = getOldThemedColors(theme)
  const { height } = useWindowDimensions()
  const text = [styles.text, { color: colors.text }]

  return (
    <View
      testID="ErrorScreen"
      style={[styles.screen, { backgroundColor: isDark ? colors.background : PALETTE.WHITE }]}
    >
      <ScrollView testID="required_update_screen" contentContainerStyle={styles.content}>
        <Picture
          name={isDark ? 'logo_full_white' : 'logo'}
          style={[styles.logo, { height: height / 2 }, isDark && styles.dimmed]}
        />
        <View style={styles.texts}>
          <Text textKey={TEXT.UPS} style={[text, styles.title]} />
          <Text textKey={TEXT.ERROR_MESSAGE_CRASH} style={text} />
        </View>
        <Button
          testID="required_update_button"
          type="primary"
          size="normal"
          uppercase
          titleKey={TEXT.RELOAD}
          onPress={onReload}
          containerStyle={styles.button}
        />
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { paddingVertical: 16, alignItems: 'center' },
  logo: { width: '60%' },
  dimmed: { opacity: 0.87 },
  texts: { width: '80%', gap: scale(8) },
  text: { fontSize: scale(14), textAlign: 'center' },
  title: { fontSize: scale(18) },
  button: { width: '60%', marginTop: scale(32) },
})

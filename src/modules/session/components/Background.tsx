import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Picture } from '@/components/theme/Picture'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { useAppSelector } from '@/store/hooks'

type BackgroundProps = { children?: ReactNode; containerStyle?: StyleProp<ViewStyle> }

/** What lies behind the screens of somebody who isn't let in yet. */
export function Background({ children, containerStyle }: BackgroundProps) {
  const isDark = useAppSelector(themeSelector) === 'dark'
  const { background } = useOldThemedColors()

  return (
    <View style={[styles.fill, { backgroundColor: background }, containerStyle]}>
      {!isDark && (
        <Picture name="app_background" contentFit="cover" style={StyleSheet.absoluteFill} />
      )}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })

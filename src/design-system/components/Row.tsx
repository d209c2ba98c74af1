/*
 * Stacks free content over an optional banner inside one rounded frame. PressableRow builds on it
 * and passes these props through.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { BORDER_RADIUS, scale } from '../sizes'
import { useThemedColors } from '../theme'
import { Banner, type BannerVariant } from './Banner'

export type RowProps = {
  children?: ReactNode
  containerStyle?: StyleProp<ViewStyle>
  contentStyle?: StyleProp<ViewStyle>
  /** Shown under the content. */
  banner?: { text: string; variant?: BannerVariant }
}

export function Row({ children, containerStyle, contentStyle, banner }: RowProps) {
  const colors = useThemedColors()

  // The frame clips its children, so the banner has no rounding of its own and still follows the
  // frame's lower corners. The banner's disabled flag comes after the spread and therefore holds
  // for every row.
  return (
    <View style={[styles.container, containerStyle]}>
      <View style={[styles.content, { backgroundColor: colors.SECONDARY_SURFACE }, contentStyle]}>
        {children}
      </View>
      {banner && <Banner {...banner} disabled containerStyle={styles.banner} />}
    </View>
  )
}

const styles = StyleSheet.create({
  container: { borderRadius: BORDER_RADIUS.XS, overflow: 'hidden' },
  content: { width: '100%', minHeight: scale(64) },
  banner: { borderRadius: 0 },
})

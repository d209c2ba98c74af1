import { Dimensions, StyleSheet } from 'react-native'
import { PALETTE } from '@/design-system/colors'
import { scale } from '@/design-system/sizes'

const { width, height } = Dimensions.get('window')

export const dimensions = { fullWidth: width, fullHeight: height }

export const borderRadius = { card: 10 }

export const fonts = {
  xs: scale(12),
  s: scale(14),
  m: scale(16),
  l: scale(18),
  xl: scale(24),
  xxl: scale(30),
}

export const spacing = {
  xxs: scale(4),
  xs: scale(8),
  sm: scale(12),
  md: scale(16),
  lg: scale(20),
  xl: scale(24),
  xxl: scale(28),
}

export const sizes = {
  icon_tiny: scale(16),
  icon_small: scale(20),
  icon: scale(24),
  icon_large: scale(28),
  icon_extra_large: scale(32),
}

export const styles = StyleSheet.create({
  container: { flex: 1, backgroundColor: PALETTE.WHITE },
  content_center: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  font_light: { fontWeight: '300' },
})

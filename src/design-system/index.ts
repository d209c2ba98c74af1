export { defaultColors, getColorBasedOnNumber, PALETTE, themedColors } from './colors'
export * from './components'
export { FONT_FAMILY } from './fontFamily'
export { ICON_KEYS, type IconKey, ICONS } from './icons/ICONS'
export { COLORED_ICON_KEYS, COLORED_ICONS } from './illustrations/COLORED_ICONS'
export {
  BORDER_RADIUS,
  dimensions,
  FONT_SIZE,
  FONT_WEIGHT,
  ICON_SIZE,
  scale,
  SPACING,
} from './sizes'
export {
  ThemeContext,
  type ThemedColorSet,
  type ThemeName,
  ThemeProvider,
  useLegacyThemedColors as useThemedColors,
  useThemeContext,
} from './theme'

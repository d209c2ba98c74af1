export { ThemeContext, ThemeProvider, type ThemeName, useThemeContext } from './ThemeContext'
export { type ThemedColorSet, useLegacyThemedColors, useThemedColors } from './useThemedColors'

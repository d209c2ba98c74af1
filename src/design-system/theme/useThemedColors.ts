import { themedColors, TOKENS } from '../colors'
import { useThemeContext } from './ThemeContext'

const light = { ...themedColors.light, ...TOKENS.LIGHT }

/** Named roles, feature groups and tokens of one appearance. */
export type ThemedColorSet = typeof light

const dark: ThemedColorSet = { ...themedColors.dark, ...TOKENS.DARK }

/** All colours of the current appearance; the package's users know it as `useThemedColors`. */
export const useLegacyThemedColors = () => (useThemeContext().theme === 'dark' ? dark : light)

/** The tokens of the current appearance alone. */
export const useThemedColors = () =>
  useThemeContext().theme === 'dark' ? TOKENS.DARK : TOKENS.LIGHT

import { useThemeContext } from '@/design-system/theme'

/** For every field: an iPhone's keyboard follows the phone's theme unless it is told the app's. */
export const useKeyboardAppearance = () =>
  useThemeContext().theme === 'dark' ? ('dark' as const) : ('light' as const)

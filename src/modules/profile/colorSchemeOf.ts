import { Appearance } from 'react-native'
import type { ColorScheme, ThemeSetting } from './store/settingsActions'

/** The scheme that a setting stands for now; the phone's own one may change. */
export function colorSchemeOf(setting: ThemeSetting): ColorScheme {
  if (setting === 'always-light') return 'light'
  if (setting === 'always-dark') return 'dark'
  return Appearance.getColorScheme() === 'dark' ? 'dark' : 'light'
}

import { useEffect } from 'react'
import { useThemeContext } from '@/design-system/theme'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { useAppSelector } from '@/store/hooks'

/** Lets the design system follow the user's theme. */
export function useTheme() {
  const theme = useAppSelector(themeSelector)
  const { setTheme } = useThemeContext()
  useEffect(() => setTheme(theme), [setTheme, theme])
}

import { createContext, type ReactNode, useContext, useState } from 'react'

/** "dark" selects the dark colours, every other value the light ones. */
export type ThemeName = string

type ThemeContextValue = {
  theme: ThemeName
  /** Takes the name of the new appearance; nothing and an empty name leave it as it is. */
  setTheme: (name?: ThemeName | null) => void
}

export const ThemeContext = createContext<ThemeContextValue>({
  theme: 'default',
  setTheme: () => undefined,
})

export const useThemeContext = () => useContext(ThemeContext)

type ThemeProviderProps = {
  children?: ReactNode
  /** The appearance to begin with, where it is known already: another one draws everything again. */
  initialTheme?: ThemeName
}

export function ThemeProvider({ children, initialTheme = 'default' }: ThemeProviderProps) {
  const [theme, storeTheme] = useState(initialTheme)
  // A state's initial function keeps `setTheme` the same for as long as the provider stands.
  const [setTheme] = useState(() => (name?: ThemeName | null) => {
    if (name) storeTheme(name)
  })

  return <ThemeContext.Provider value={{ theme, setTheme }}>{children}</ThemeContext.Provider>
}

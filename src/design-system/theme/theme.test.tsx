import { act, renderHook } from '@testing-library/react-native'
import { PALETTE, ThemeProvider, useThemeContext, useThemedColors } from '..'

const useBoth = () => ({ colors: useThemedColors(), ...useThemeContext() })

test.each([
  ['dark', PALETTE.GREY_10],
  ['Dark', PALETTE.GREY_100],
  ['system', PALETTE.GREY_100],
])('the theme %s draws texts in %s', async (theme, text) => {
  const { result } = await renderHook(useBoth, { wrapper: ThemeProvider })
  await act(() => result.current.setTheme(theme))

  // The roles and the tokens change together.
  expect(result.current.colors).toMatchObject({ text, PRIMARY_TEXT: text })
})

test('a theme without a name leaves the one in use, by the same function', async () => {
  const { result } = await renderHook(useBoth, { wrapper: ThemeProvider })
  const { setTheme } = result.current
  await act(() => setTheme('dark'))
  await act(() => setTheme(''))
  await act(() => setTheme(null))

  expect(result.current.theme).toBe('dark')
  expect(result.current.setTheme).toBe(setTheme)
})

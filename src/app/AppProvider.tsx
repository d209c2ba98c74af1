import { useSyncExternalStore } from 'react'
import { Provider } from 'react-redux'
import { TapGuard } from '@/components/access/TapGuard'
import { ThemeProvider } from '@/design-system/theme'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { isRestored, store } from '@/store/store'
import { App } from './App'
import { followLanguage } from './followLanguage'
import LoadingScreen from './LoadingScreen'

followLanguage(store)

/** What the platform starts. `isHeadless`: the script runs without anything to show. */
export function AppProvider({ isHeadless }: { isHeadless?: boolean }) {
  const isReady = useSyncExternalStore(isRestored.subscribe, isRestored.get)
  if (isHeadless) return null
  return (
    <ThemeProvider initialTheme={themeSelector(store.getState())}>
      <Provider store={store}>
        <TapGuard>{isReady ? <App /> : <LoadingScreen />}</TapGuard>
      </Provider>
    </ThemeProvider>
  )
}

import { Provider } from 'react-redux'
import { PersistGate } from 'redux-persist/integration/react'
import { TapGuard } from '@/components/access/TapGuard'
import { ThemeProvider } from '@/design-system/theme'
import { persistor, store } from '@/store/store'
import { App } from './App'
import { followLanguage } from './followLanguage'
import LoadingScreen from './LoadingScreen'

followLanguage(store)

/** What the platform starts. `isHeadless`: the script runs without anything to show. */
export function AppProvider({ isHeadless }: { isHeadless?: boolean }) {
  if (isHeadless) return null
  return (
    <ThemeProvider>
      <Provider store={store}>
        <PersistGate loading={<LoadingScreen />} persistor={persistor}>
          <TapGuard>
            <App />
          </TapGuard>
        </PersistGate>
      </Provider>
    </ThemeProvider>
  )
}

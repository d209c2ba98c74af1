import { registerRootComponent } from 'expo'
import { AppRegistry, LogBox } from 'react-native'
import { AppProvider } from './src/app/AppProvider'
import { initSentry } from './src/app/initSentry'
import { config } from './src/config'
import { keepSplash } from './src/platform/splash'

keepSplash()
if (config.E2E === 'true') LogBox.ignoreAllLogs()
initSentry()
AppRegistry.registerComponent('Ledgora', () => AppProvider)
// The page, and the phone projects that the toolkit makes, start it under the toolkit's own name.
registerRootComponent(AppProvider)

import type { ExpoConfig } from 'expo/config'
import { serviceSettings } from './service/addresses.ts'

/**
 * What the build takes from its environment; the app reads it through `src/config.ts`. Without any
 * of it the app talks to the local service.
 */
const defaults = {
  ...serviceSettings('http://localhost:4010'),
  APP_SECRET: '',
  CONNECT_CLIENT_ID: 'ledgora-app',
  CONNECT_SCOPES: 'openid profile email',
  E2E: '',
  GOOGLE_PLACES_API_KEY: '',
  SENTRY_DNS: '',

  PRODUCTION_SERVER_URL: '',
  TRACE_HOSTS: '',
  DEVELOPER_COMPANIES: '5094,729318',
  SUPPORT_EMAIL: '',
  SUPPORT_PHONE: '',
}

export type BuildSettings = typeof defaults

const settings = Object.fromEntries(
  Object.entries(defaults).map(([name, value]) => [name, process.env[name] ?? value]),
) as BuildSettings

const config: ExpoConfig = {
  name: 'Ledgora',
  slug: 'ledgora',
  version: '1.0.0',
  scheme: 'ledgora',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  ios: { bundleIdentifier: 'com.ledgora.app', buildNumber: '1' },
  android: { package: 'com.ledgora.app', versionCode: 1 },
  web: { bundler: 'metro', output: 'single', name: 'Ledgora' },
  experiments: { reactCompiler: true },
  extra: settings,
}

export default config

import type { ExpoConfig } from 'expo/config'

const env = process.env

/** Where the local service answers when the build names no other server. */
const LOCAL_SERVICE = 'http://localhost:4010'

/** What the build takes from its environment; the app reads it through `src/config.ts`. */
const settings = {
  APP_SECRET: env.APP_SECRET ?? '',
  CONNECT_CLIENT_ID: env.CONNECT_CLIENT_ID ?? 'ledgora-app',
  CONNECT_ISSUER: env.CONNECT_ISSUER ?? `${LOCAL_SERVICE}/connect`,
  CONNECT_SCOPES: env.CONNECT_SCOPES ?? 'openid profile email',
  E2E: env.E2E ?? '',
  FUNCTIONS_URL: env.FUNCTIONS_URL ?? `${LOCAL_SERVICE}/functions`,
  GOOGLE_PLACES_API_KEY: env.GOOGLE_PLACES_API_KEY ?? '',
  SENTRY_DNS: env.SENTRY_DNS ?? '',
  SERVER_URL: env.SERVER_URL ?? LOCAL_SERVICE,
  SNOWPLOW_URL: env.SNOWPLOW_URL ?? `${LOCAL_SERVICE}/collector`,

  REMOTE_CONFIG_URL: env.REMOTE_CONFIG_URL ?? `${LOCAL_SERVICE}/remote-config`,
  PRODUCTION_SERVER_URL: env.PRODUCTION_SERVER_URL ?? '',
  TRACE_HOSTS: env.TRACE_HOSTS ?? '',
  DEVELOPER_COMPANIES: env.DEVELOPER_COMPANIES ?? '5094,729318',
  SUPPORT_EMAIL: env.SUPPORT_EMAIL ?? '',
  SUPPORT_PHONE: env.SUPPORT_PHONE ?? '',
  HELP_URL: env.HELP_URL ?? `${LOCAL_SERVICE}/pages/help`,
  PRIVACY_URL: env.PRIVACY_URL ?? `${LOCAL_SERVICE}/pages/privacy`,
  REVIEW_URL: env.REVIEW_URL ?? `${LOCAL_SERVICE}/pages/review`,
  STORE_URL_ANDROID: env.STORE_URL_ANDROID ?? `${LOCAL_SERVICE}/pages/store`,
  STORE_URL_IOS: env.STORE_URL_IOS ?? `${LOCAL_SERVICE}/pages/store`,
}

export type BuildSettings = typeof settings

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

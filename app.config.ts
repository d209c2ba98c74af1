import { existsSync } from 'node:fs'
import type { ExpoConfig } from 'expo/config'
import { serviceSettings } from './service/addresses.ts'

/**
 * What the build takes from its environment; the app reads it through `src/config.ts`. Without any
 * of it the app talks to the local service.
 */
const defaults = {
  ...serviceSettings(process.env.SERVICE_URL ?? 'http://localhost:4010'),
  APP_SECRET: '',
  CONNECT_CLIENT_ID: 'ledgora-app',
  CONNECT_SCOPES: 'openid profile email',
  E2E: '',
  GOOGLE_PLACES_API_KEY: '',
  SENTRY_DNS: '',

  PRODUCTION_SERVER_URL: '',
  TRACE_HOSTS: '',
  DEVELOPER_COMPANIES: '5094,729318',
  SUPPORT_EMAIL: 'support@demo.test',
  SUPPORT_PHONE: '+4721000000',
}

export type BuildSettings = typeof defaults

const settings = Object.fromEntries(
  Object.entries(defaults).map(([name, value]) => [name, process.env[name] ?? value]),
) as BuildSettings

/** Why the app asks, as an iPhone tells its user. */
const reasons = {
  en: {
    NSCameraUsageDescription: 'Ledgora uses the camera to photograph receipts and scan barcodes.',
    NSPhotoLibraryUsageDescription: 'Ledgora lets you choose pictures of receipts to send.',
    NSPhotoLibraryAddUsageDescription: 'Ledgora saves the receipts you photograph in your album.',
    NSLocationWhenInUseUsageDescription: 'Ledgora suggests where you are as the start of a trip.',
    NSFaceIDUsageDescription: 'Ledgora can use Face ID to let you in.',
  },
  nb: {
    NSCameraUsageDescription: 'Ledgora bruker kameraet til å ta bilde av bilag og lese strekkoder.',
    NSPhotoLibraryUsageDescription: 'I Ledgora kan du velge bilder av bilag som skal sendes inn.',
    NSPhotoLibraryAddUsageDescription: 'Ledgora lagrer bilagene du tar bilde av, i albumet ditt.',
    NSLocationWhenInUseUsageDescription: 'Ledgora foreslår stedet du er på, som start på reisen.',
    NSFaceIDUsageDescription: 'Ledgora kan slippe deg inn med Face ID.',
  },
}

/**
 * The app asks whether the phone can open such addresses, and a phone answers only for these. The last
 * two show a place, one on each system.
 */
const ASKED_SCHEMES = ['mailto', 'tel', 'geo', 'maps']

const FONTS = [
  { path: './assets/fonts/Inter-Light.ttf', weight: 300 },
  { path: './assets/fonts/Inter-Regular.ttf', weight: 400 },
  { path: './assets/fonts/Inter-Medium.ttf', weight: 500 },
  { path: './assets/fonts/Inter-Bold.ttf', weight: 700 },
]

const config: ExpoConfig = {
  name: 'Ledgora',
  slug: 'ledgora',
  version: '1.0.0',
  // Links into the app, and the way back from the sign-on service.
  scheme: ['ledgora', 'com.ledgora.auth'],
  orientation: 'portrait',
  icon: './assets/icon.png',
  // A phone takes one of these, so the plain texts below have to be among them.
  locales: { en: { ios: reasons.en }, nb: { ios: reasons.nb } },
  ios: {
    bundleIdentifier: 'com.ledgora.app',
    // Android's theme follows the system by itself.
    userInterfaceStyle: 'automatic',
    buildNumber: '1',
    infoPlist: {
      ...reasons.en,
      // PDF files that other apps share open here as a receipt to send.
      CFBundleDocumentTypes: [
        {
          CFBundleTypeName: 'PDF',
          CFBundleTypeRole: 'Viewer',
          LSHandlerRank: 'Alternate',
          LSItemContentTypes: ['com.adobe.pdf'],
        },
      ],
      // The app gets a copy of its own.
      LSSupportsOpeningDocumentsInPlace: false,
      LSApplicationQueriesSchemes: ASKED_SCHEMES,
    },
  },
  android: {
    package: 'com.ledgora.app',
    versionCode: 1,
    adaptiveIcon: {
      foregroundImage: './assets/adaptive-icon.png',
      monochromeImage: './assets/monochrome-icon.png',
      backgroundColor: '#0A41FA',
    },
    // The toolkit and some libraries ask for more than the app uses of them.
    blockedPermissions: [
      // Without it a phone whose user allows some pictures grants the album for as long as the app is used.
      'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
      'android.permission.READ_PHONE_STATE',
      'android.permission.RECORD_AUDIO',
      'android.permission.SYSTEM_ALERT_WINDOW',
    ],
    // Push messages need the file that belongs to the maker's messaging account.
    ...(existsSync('google-services.json') && { googleServicesFile: './google-services.json' }),
    intentFilters: [
      {
        action: 'VIEW',
        category: ['DEFAULT', 'BROWSABLE'],
        data: ['content', 'file'].map(scheme => ({ scheme, mimeType: 'application/pdf' })),
      },
    ],
  },
  plugins: [
    ['expo-camera', { microphonePermission: false, recordAudioAndroid: false }],
    ['expo-media-library', { granularPermissions: ['photo'] }],
    ['expo-image-picker', { microphonePermission: false }],
    [
      'expo-location',
      {
        locationAlwaysPermission: false,
        locationAlwaysAndWhenInUsePermission: false,
        locationFullAccuracyPermission: false,
        motionUsagePermission: false,
      },
    ],
    'expo-local-authentication',
    // Both languages of the app read from left to right, whatever the phone speaks.
    ['expo-localization', { supportsRTL: false }],
    // The phones know the font before the app runs, so that no text waits for it.
    [
      'expo-font',
      {
        ios: { fonts: FONTS.map(({ path }) => path) },
        android: { fonts: [{ fontFamily: 'Inter', fontDefinitions: FONTS }] },
      },
    ],
    ['expo-notifications', { icon: './assets/notification-icon.png', color: '#0A41FA' }],
    'expo-secure-store',
    [
      'expo-splash-screen',
      {
        image: './assets/splash.png',
        imageWidth: 120,
        backgroundColor: '#F7F8FC',
        dark: { image: './assets/splash.png', backgroundColor: '#151515' },
      },
    ],
    'expo-web-browser',
    // Without a key the app draws a trip's route by itself.
    [
      'react-native-maps',
      settings.GOOGLE_PLACES_API_KEY && {
        androidGoogleMapsApiKey: settings.GOOGLE_PLACES_API_KEY,
        iosGoogleMapsApiKey: settings.GOOGLE_PLACES_API_KEY,
      },
    ],
    ['./scripts/withLinkQueries.ts', ASKED_SCHEMES],
    './scripts/withOneOpening.ts',
    './scripts/withOneSending.ts',
    './scripts/withTimeToFinish.ts',
    // The size of the letters can be set without leaving the app, and beside it whether they are bold. A new
    // language may read the other way. A keyboard or scanner that connects may bring another "navigation".
    // The display's size can't be followed: texts that stand there already would keep theirs.
    [
      './scripts/withFollowedChanges.ts',
      ['fontScale', 'fontWeightAdjustment', 'locale', 'layoutDirection', 'navigation'],
    ],
    [
      './scripts/withKeptNames.ts',
      [
        // Whether the phone can receive push messages is found out by the names of its services.
        '-keep class com.google.android.gms.common.** { *; }',
        // What draws the pages of a PDF looks for its own classes by their names.
        '-keep class io.legere.pdfiumandroid.** { *; }',
      ],
    ],
  ],
  web: { bundler: 'metro', output: 'single', name: 'Ledgora', favicon: './assets/favicon.png' },
  // Each script of the page holds what its screens need, so that the first one needs only its own.
  experiments: { reactCompiler: true, chunking: { mode: 'granular' } },
  extra: settings,
}

export default config

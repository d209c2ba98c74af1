// What a test has instead of the phone. The tests of a facility itself take it back by `jest.unmock`.
jest.mock('@/platform/alert', () => ({ alert: jest.fn() }))
jest.mock('@/platform/analyticsTracker', () => ({ trackEvent: async () => {} }))
jest.mock('@/platform/crashReports')
jest.mock('@/platform/filePickers', () => ({
  pickPictures: jest.fn(async () => []),
  pickDocuments: jest.fn(async () => []),
  takeLatePictures: jest.fn(async () => []),
}))
jest.mock('@/platform/haptics', () => ({ tick: jest.fn(async () => {}), vibrate: jest.fn() }))
jest.mock('@/platform/idle', () => ({ whenIdle: async () => {} }))
jest.mock('@/platform/keyStore')
jest.mock('@/platform/network', () => ({
  readNetworkState: async () => ({ type: 'WIFI' }),
  watchNetwork: () => {},
}))
jest.mock('@/platform/permissions', () => ({
  checkPermission: jest.fn(async () => 'granted'),
  requestPermission: jest.fn(async () => 'granted'),
}))
jest.mock('@/platform/position', () => ({
  readPosition: jest.fn(async () => ({ latitude: 59.91, longitude: 10.75 })),
}))
jest.mock('@/platform/push', () => ({
  hasPushServices: async () => true,
  readPushToken: jest.fn(async () => 'device'),
  deletePushToken: jest.fn(async () => {}),
  findChannelGroup: async () => null,
  createChannelGroup: async () => undefined,
}))
jest.mock('@/platform/remoteConfig', () => ({
  fetchRemoteConfig: jest.fn(async () => {}),
  readRemoteText: jest.fn(async () => '0.0.1'),
  readRemoteFlag: jest.fn(async () => true),
}))
jest.mock('@/platform/sealedStorage', () => ({
  sealedStorage: jest.requireActual('@/platform/storage').storage,
}))
jest.mock('@/platform/signOn', () => ({
  ...jest.requireActual('@/platform/signOn'),
  authorize: jest.fn(),
  endSession: jest.fn(),
}))

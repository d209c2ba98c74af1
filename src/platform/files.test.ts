import { Platform } from 'react-native'
import { removeFile } from './files'

const mockRemoved: string[] = []

jest.mock('expo-file-system', () => ({
  Paths: { cache: { uri: 'file:///data/app/cache/' } },
  File: function (uri: string) {
    return { delete: () => mockRemoved.push(uri) }
  },
}))

test.each([
  ['android', 'file:///data/app/cache/ImagePicker/1.jpg', true],
  ['android', 'file:///storage/Download/Kvittering.pdf', false],
  ['ios', 'file:///private/app/Documents/Inbox/Kvittering.pdf', true],
] as const)('on %s %s is removed: %s', (system, uri, isRemoved) => {
  jest.replaceProperty(Platform, 'OS', system)
  mockRemoved.length = 0
  removeFile(uri)
  expect(mockRemoved).toEqual(isRemoved ? [uri] : [])
})

import * as library from 'expo-local-authentication'
import { Platform } from 'react-native'
import { LdgLocalAuthentication } from './LdgLocalAuthentication'

jest.mock('expo-local-authentication', () => ({
  AuthenticationType: { FINGERPRINT: 1, FACIAL_RECOGNITION: 2 },
  isEnrolledAsync: jest.fn(() => Promise.resolve(true)),
  supportedAuthenticationTypesAsync: jest.fn(() => Promise.resolve([2])),
  authenticateAsync: jest.fn(() => Promise.resolve({ success: true })),
  cancelAuthenticate: jest.fn(() => Promise.resolve()),
}))

const { NONE, FACE_ID, isEnrolled, authenticate, cancelAuthentication } = LdgLocalAuthentication
const prompt = { title: 'Tittel', description: 'Bruk Face ID', cancelButtonText: 'Avbryt' }

test('tells the kind that is set up, and fails without any', async () => {
  expect(await isEnrolled()).toBe(FACE_ID)
  expect(NONE).toBeFalsy()
  jest.mocked(library.isEnrolledAsync).mockResolvedValueOnce(false)
  await expect(isEnrolled()).rejects.toThrow('No biometry')
})

test.each([
  ['ios', 'Bruk Face ID', undefined, 0],
  ['android', 'Tittel', 'Avbryt', 1],
] as const)('the prompt on %s', async (platform, promptMessage, cancelLabel, cancellations) => {
  jest.replaceProperty(Platform, 'OS', platform)
  await authenticate(prompt)
  const shown = jest.mocked(library.authenticateAsync).mock.lastCall?.[0]
  expect(shown?.promptMessage).toBe(promptMessage)
  expect(shown?.cancelLabel).toBe(cancelLabel)

  jest.mocked(library.authenticateAsync).mockResolvedValueOnce({ success: false, error: 'lockout' })
  await expect(authenticate(prompt)).rejects.toThrow('lockout')

  await cancelAuthentication()
  expect(library.cancelAuthenticate).toHaveBeenCalledTimes(cancellations)
})

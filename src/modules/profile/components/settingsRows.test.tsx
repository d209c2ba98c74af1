import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { AppState, type AppStateStatus } from 'react-native'
import { Provider } from 'react-redux'
import { LdgLocalAuthentication } from '@/native/LdgLocalAuthentication'
import { alert } from '@/platform/alert'
import { readKeyStore } from '@/platform/keyStore'
import { checkPermission, requestPermission } from '@/platform/permissions'
import type { RootState } from '@/store/rootReducer'
import { createTestStore } from '@/testing/testStore'
import { BiometryRow, PincodeRow, SavePicturesRow } from './settingsRows'

jest.mock('@/platform/alert', () => ({ alert: jest.fn() }))
jest.mock('@/platform/signOn', () => ({ prepareSignOn: () => {} }))
jest.mock('@/platform/permissions', () => ({
  checkPermission: jest.fn(),
  requestPermission: jest.fn(),
}))
jest.mock('@/platform/keyStore', () => ({
  readKeyStore: jest.fn(),
  writeKeyStore: async () => {},
}))
const recognise = jest.spyOn(LdgLocalAuthentication, 'authenticate')
const check = jest.mocked(checkPermission)
const request = jest.mocked(requestPermission)

beforeEach(() => {
  jest.mocked(readKeyStore).mockResolvedValue(JSON.stringify({ pincode: '1234' }))
})
afterEach(() => jest.clearAllMocks())

type Locks = {
  biometryType?: RootState['session']['supportedBiometryType']
  isBiometryEnabled?: boolean
  isSet?: boolean
  wrongCount?: number
  allowSaveImage?: boolean
}

const show = async (row: React.ReactNode, locks: Locks = {}) => {
  const {
    biometryType = 'TOUCH_ID',
    isBiometryEnabled = false,
    isSet = true,
    allowSaveImage = true,
  } = locks
  const store = createTestStore({
    session: { employeeId: 1, supportedBiometryType: biometryType },
    settings: { isBiometryEnabled, isPinCodeEnabled: isSet, allowSaveImage },
    login: { pincode: { isSet, wrongCount: locks.wrongCount ?? 0 } },
  })
  await render(<Provider store={store}>{row}</Provider>)
  return store
}
const types = ({ actions }: Awaited<ReturnType<typeof show>>) => actions.map(({ type }) => type)
const pincodeField = () => screen.queryByTestId('hidden-pin-code-input')

const changePincode = () => fireEvent.press(screen.getByText('Endre'))
const REQUESTED = 'SETTINGS:ENABLE_PINCODE_REQUESTED'

test('the phone recognises the user, and no code is asked for', async () => {
  recognise.mockResolvedValue()
  const store = await show(<PincodeRow />, { isBiometryEnabled: true })
  await changePincode()
  expect(types(store)).toContain(REQUESTED)
})

test('somebody else is asked for the code', async () => {
  recognise.mockRejectedValue(new Error('Not recognised'))
  const store = await show(<PincodeRow />, { isBiometryEnabled: true })
  await changePincode()
  expect(pincodeField()).not.toBeNull()
  expect(types(store)).not.toContain(REQUESTED)
})

test('after five wrong codes only the password helps', async () => {
  const store = await show(<PincodeRow />, { isBiometryEnabled: true, wrongCount: 5 })
  await changePincode()
  expect(recognise).not.toHaveBeenCalled()
  expect(pincodeField()).toBeNull()
  screen.getByText('Logg inn med brukernavn og passord')
  expect(types(store)).not.toContain(REQUESTED)
})

test('without a code there is nothing to ask for', async () => {
  const store = await show(<PincodeRow />, { isSet: false })
  await changePincode()
  expect(types(store)).toContain(REQUESTED)
})

test('biometry comes on after the right code', async () => {
  jest.useFakeTimers()
  const store = await show(<BiometryRow />)
  await fireEvent(screen.getByRole('switch'), 'valueChange', true)
  expect(store.getState().settings.isBiometryEnabled).toBe(false)

  await fireEvent.changeText(pincodeField()!, '1234')
  // The code is looked at, and then the sheet goes.
  await act(async () => jest.advanceTimersByTimeAsync(500))
  await act(async () => jest.advanceTimersByTimeAsync(1000))
  expect(store.getState().settings.isBiometryEnabled).toBe(true)
  jest.useRealTimers()
})

test('a phone without biometry has no switch for it', async () => {
  await show(<BiometryRow />, { biometryType: '' })
  expect(screen.queryByRole('switch')).toBeNull()
})

describe('saving pictures', () => {
  /** The user comes back to the app. */
  const listeners: ((state: AppStateStatus) => void)[] = []
  const comeBack = () => act(async () => listeners.forEach(listener => listener('active')))
  beforeEach(() => {
    listeners.length = 0
    jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
      listeners.push(listener as (state: AppStateStatus) => void)
      return { remove: () => {} }
    })
  })
  const isOn = () => screen.getByRole('switch').props.value
  const change = () => fireEvent(screen.getByRole('switch'), 'valueChange', !isOn())

  test('is asked of the phone first, and comes on with its leave', async () => {
    check.mockResolvedValue('denied')
    request.mockResolvedValue('granted')
    await show(<SavePicturesRow />, { allowSaveImage: false })
    expect(isOn()).toBe(false)
    await change()
    expect(isOn()).toBe(true)
    await change()
    expect(isOn()).toBe(false)
  })

  test('comes on once the phone’s settings allow it', async () => {
    check.mockResolvedValue('blocked')
    await show(<SavePicturesRow />)
    await change()
    expect(alert).toHaveBeenCalledTimes(1)
    await comeBack()
    expect(isOn()).toBe(false)

    check.mockResolvedValue('granted')
    await comeBack()
    expect(isOn()).toBe(true)
  })
})

import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { TEXT } from '@/i18n/texts'
import { setUnlocked } from '@/modules/session/store/sessionActions'
import { toastActions } from '@/store/toastSlice'
import { createTestStore } from '@/testing/testStore'
import { Toast } from './Toast'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const pass = (time: number) =>
  act(async () => {
    jest.advanceTimersByTime(time)
  })

async function start(session = {}) {
  const store = createTestStore({ session: { language: 'en', ...session } })
  await render(
    <Provider store={store as never}>
      <Toast />
    </Provider>,
  )
  return (action: { type: string }) => act(async () => void store.dispatch(action))
}

const sent = { type: 'Success', messageKey: TEXT.SENT, visibilityTime: 2000 } as const
const isShown = ({ en }: { en: string }) => screen.queryByText(en) !== null

test('a toast closes by itself, each after its own full time', async () => {
  const dispatch = await start()
  await dispatch(toastActions.setToast(sent))
  await pass(1500)
  await dispatch(toastActions.setToast(sent))
  await pass(1500)
  expect(isShown(TEXT.SENT)).toBe(true)
  await pass(500)
  expect(isShown(TEXT.SENT)).toBe(false)
})

test('a toast that comes while the app is locked waits for its reader', async () => {
  const dispatch = await start({ isLoggedIn: true, isUnlocked: false })
  await dispatch(toastActions.setToast(sent))
  await pass(60_000)
  expect(isShown(TEXT.SENT)).toBe(true)
  await dispatch(setUnlocked(true))
  await pass(2000)
  expect(isShown(TEXT.SENT)).toBe(false)
})

test('a toast without a time stays until it is closed', async () => {
  const dispatch = await start()
  await dispatch(toastActions.setToast(sent))
  await dispatch(toastActions.setToast({ type: 'Error', messageKey: TEXT.ERROR_PICTURE_NOT_SENT }))
  await pass(60_000)
  expect(isShown(TEXT.ERROR_PICTURE_NOT_SENT)).toBe(true)
  await fireEvent.press(screen.getByRole('button', { name: 'Close' }))
  expect(isShown(TEXT.ERROR_PICTURE_NOT_SENT)).toBe(false)
})

test('the network-out banner comes back after a feature’s toast', async () => {
  const dispatch = await start()
  await dispatch(toastActions.setNetworkOut())
  expect(isShown(TEXT.ERROR_NETWORK_OUT)).toBe(true)
  await dispatch(toastActions.setToast(sent))
  expect(isShown(TEXT.ERROR_NETWORK_OUT)).toBe(false)
  await pass(2000)
  expect(isShown(TEXT.ERROR_NETWORK_OUT)).toBe(true)
  await fireEvent.press(screen.getByRole('button', { name: 'Close' }))
  expect(isShown(TEXT.ERROR_NETWORK_OUT)).toBe(false)
})

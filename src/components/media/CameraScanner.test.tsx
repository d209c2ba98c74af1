import { configureStore } from '@reduxjs/toolkit'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import type { ScannerModalProps } from '../modals/ScannerModal'
import { CameraScanner } from './CameraScanner'

let mockCamera: ScannerModalProps
jest.mock('../modals/ScannerModal', () => ({
  ScannerModal: (props: ScannerModalProps) => {
    mockCamera = props
    return null
  },
}))

const store = configureStore({
  reducer: () => ({ session: { language: 'en' }, settings: { theme: 'light' } }),
})

beforeAll(() => jest.useFakeTimers())
afterAll(() => jest.useRealTimers())

test('a code that stays in sight is reported once in each opening, which it ends', async () => {
  const onCodeScanned = jest.fn()
  await render(
    <Provider store={store}>
      <CameraScanner
        onCameraOpened={() => undefined}
        onCancel={() => undefined}
        onCodeScanned={onCodeScanned}
      />
    </Provider>,
  )
  const open = () => fireEvent.press(screen.getByRole('button'))
  const see = () => act(() => mockCamera.onBarCodeScanned('7038010001239'))
  const wait = (time: number) => act(() => jest.advanceTimersByTime(time))

  await open()
  await see()
  await wait(200)
  await see()
  expect(onCodeScanned).toHaveBeenCalledTimes(1)
  expect(mockCamera.isVisible).toBe(true)
  await wait(50)
  expect(mockCamera.isVisible).toBe(false)

  await open()
  await see()
  await wait(249)
  expect(onCodeScanned).toHaveBeenCalledTimes(2)
  expect(mockCamera.isVisible).toBe(true)
})

import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import type { ScannerModalProps } from '@/components/modals/ScannerModal'
import { createTestStore } from '@/testing/testStore'
import { dropdownSagas } from '../store/dropdownSagas'
import { readProducts } from '../store/productRequests'
import { ProductSelect } from './ProductSelect'

let mockCamera: ScannerModalProps
jest.mock('@/components/modals/ScannerModal', () => ({
  ScannerModal: (props: ScannerModalProps) => {
    mockCamera = props
    return null
  },
}))
jest.mock('../store/productRequests', () => ({ PRODUCTS_PER_PAGE: 20, readProducts: jest.fn() }))

beforeEach(() => void jest.useFakeTimers())

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))

test.each([
  ['waits for it', 1],
  ['has taken the code out', 0, 'Fjern'],
  ['has gone back', 0, 'Tilbake'],
  ['scans another one', 0, 'Kamera'],
])('the product with a scanned code is chosen for who %s', async (_, choices, next = '') => {
  const paint = { id: 7, name: 'Paint' }
  const answer = Promise.withResolvers<(typeof paint)[]>()
  jest.mocked(readProducts).mockReturnValue(answer.promise)
  const onSelect = jest.fn()
  await render(
    <Provider store={createTestStore({}, dropdownSagas)}>
      <ProductSelect onSelect={onSelect} onWholesalerSelect={() => {}} isReadOnly={false} />
    </Provider>,
  )
  await fireEvent.press(screen.getByTestId('searchable_select_touchable'))
  await press('Kamera')
  await act(() => mockCamera.onBarCodeScanned('7038010001239'))
  await act(() => jest.advanceTimersByTime(250))
  if (next) await press(next)
  await act(async () => answer.resolve([paint]))
  expect(onSelect).toHaveBeenCalledTimes(choices)
})

import { fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { Provider } from 'react-redux'
import { createTestStore } from '@/testing/testStore'
import { InvoiceListScreen } from './InvoiceListScreen'

let mockReading = { isReading: true, hasFailed: false }
jest.mock('@/components/hooks/useReading', () => ({ useReading: () => mockReading }))
jest.mock('@/navigation/reopening')
jest.mock('@/components/media/VectorAnimation', () => ({ VectorAnimation: () => null }))
const mockForm = (isVisible: boolean) => isVisible && <Text>A new order</Text>
jest.mock('../components/CreateOrderModal', () => ({
  CreateOrderModal: ({ isVisible }: { isVisible: boolean }) => mockForm(isVisible),
}))

test.each([true, false])(
  'a new order stays open when there turn out to be no invoices (failed: %p)',
  async hasFailed => {
    mockReading = { isReading: true, hasFailed: false }
    const store = createTestStore()
    const page = () => (
      <Provider store={store}>
        <InvoiceListScreen />
      </Provider>
    )
    const { rerender } = await render(page())
    await fireEvent.press(screen.getAllByRole('button').at(-1)!)
    expect(screen.queryByText('A new order')).not.toBeNull()
    mockReading = { isReading: false, hasFailed }
    await rerender(page())
    expect(screen.queryByText('A new order')).not.toBeNull()
  },
)

import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { createTestStore } from '@/testing/testStore'
import type { OrderLine } from '../store/records'
import { OrderLineModal } from './OrderLineModal'

beforeEach(() => void jest.useFakeTimers())

test('a line that may have been changed unheard can be changed back', async () => {
  const editing: OrderLine = {
    id: 7,
    description: 'Paint',
    count: 5,
    unitPriceExcludingVatCurrency: 100,
    discount: 0,
  }
  const onSave = jest.fn<Promise<boolean>, [OrderLine]>().mockResolvedValue(false)
  await render(
    <Provider store={createTestStore({ session: { employeeId: 101, language: 'en' } })}>
      <OrderLineModal isVisible isProject editing={editing} onSave={onSave} onClose={() => {}} />
    </Provider>,
  )
  const save = async (count: string) => {
    await fireEvent.changeText(screen.getByLabelText('Quantity'), count)
    await fireEvent.press(screen.getByRole('button', { name: 'Save' }))
    await act(async () => {})
  }
  await save('50')
  await save('5')
  expect(onSave.mock.calls.map(([{ count }]) => count)).toEqual([50, 5])
})

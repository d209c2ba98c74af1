import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { createTestStore } from '@/testing/testStore'
import type { OrderLine } from '../store/records'
import { OrderLineModal } from './OrderLineModal'

beforeEach(() => void jest.useFakeTimers())

const onSave = jest.fn<Promise<boolean>, [OrderLine]>()

/** The form of a line that nobody hears to be saved. */
async function openLine() {
  const editing: OrderLine = {
    id: 7,
    description: 'Paint',
    count: 5,
    unitPriceExcludingVatCurrency: 100,
    discount: 0,
  }
  onSave.mockReset().mockResolvedValue(false)
  await render(
    <Provider store={createTestStore({ session: { employeeId: 101, language: 'en' } })}>
      <OrderLineModal isVisible isProject editing={editing} onSave={onSave} onClose={() => {}} />
    </Provider>,
  )
}

const type = (count: string) => fireEvent.changeText(screen.getByLabelText('Quantity'), count)
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))
const save = async () => {
  await press('Save')
  await act(async () => {})
}
const savedCounts = () => onSave.mock.calls.map(([{ count }]) => count)

test('a line that may have been changed unheard can be changed back', async () => {
  await openLine()
  for (const count of ['50', '5']) {
    await type(count)
    await save()
  }
  expect(savedCounts()).toEqual([50, 5])
})

test('one more or less leaves the decimals of a quantity as they are', async () => {
  await openLine()
  for (const [count, step] of [
    ['2,3', '−1'],
    ['2,345', '+1'],
  ] as const) {
    await type(count)
    await press(step)
    await save()
  }
  expect(savedCounts()).toEqual([1.3, 3.345])
})

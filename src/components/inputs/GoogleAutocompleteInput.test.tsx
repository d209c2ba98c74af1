import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { LdgPlaces } from '@/native/LdgPlaces'
import { createTestStore } from '@/testing/testStore'
import { GoogleAutocompleteInput } from './GoogleAutocompleteInput'

// Its player needs the phone.
jest.mock('../media/VectorAnimation', () => ({ VectorAnimation: () => null }))

const home = { id: '', description: 'Home street 1' }
const office = { id: 'o', description: 'Office street 2' }
const onChangeText = jest.fn()
const onSubmit = jest.fn()

/** The searches that were sent, with the way to answer each. */
let searches: { text: string; answer: (...towns: string[]) => Promise<void> }[]

beforeAll(() => jest.useFakeTimers())
afterAll(() => jest.useRealTimers())
beforeEach(() => {
  jest.clearAllMocks()
  searches = []
  jest.spyOn(LdgPlaces, 'autocompleteFromText').mockImplementation(
    text =>
      new Promise(resolve => {
        const answer = (...towns: string[]) =>
          act(async () => resolve(towns.map(town => ({ id: town, description: town }))))
        searches.push({ text, answer })
      }),
  )
})

const show = async (employeeId: number | null = 7) => {
  const store = createTestStore({
    session: { employeeId, language: 'en' },
    searchHistory: { users: { 7: { addresses: [home, office] } } },
  })
  await render(
    <Provider store={store}>
      <GoogleAutocompleteInput
        label="From"
        itemsHiddenFromHistory={[office.description]}
        onChangeText={onChangeText}
        onSubmit={onSubmit}
      />
    </Provider>,
  )
  await fireEvent.press(screen.getByTestId('searchable_select_touchable'))
  return store
}
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Search'), text)
const wait = (time: number) => act(async () => jest.advanceTimersByTime(time))
const rows = () =>
  screen.queryAllByTestId(/^(SelectItem|HistoryItem)/).map(row => row.props.testID as string)

test('a search waits for a pause in the typing, and the typed text comes first', async () => {
  await show()
  expect(rows()).toEqual(['HistoryItemHome street 1'])
  await type('Os')
  await wait(999)
  await type('Osl')
  await wait(999)
  expect(searches).toEqual([])
  await wait(1)
  expect(searches.map(({ text }) => text)).toEqual(['Osl'])
  await searches[0]!.answer('Oslo', 'Bergen')
  expect(rows()).toEqual(['SelectItemOsl', 'SelectItemOslo'])
  expect(onChangeText).toHaveBeenLastCalledWith({ id: '', description: 'Osl' })
})

test('only the answer to the newest search is shown', async () => {
  await show()
  await type('Os')
  await wait(1000)
  await type('Osl')
  await wait(1000)
  await searches[1]!.answer('Oslo')
  await searches[0]!.answer('Oslofjord')
  expect(rows()).toEqual(['SelectItemOsl', 'SelectItemOslo'])
})

test('what was typed can be chosen when no answer comes', async () => {
  await show()
  await type('Os')
  await wait(1000)
  expect(rows()).toEqual([])
  await wait(5000)
  expect(rows()).toEqual(['SelectItemOs'])
})

test('a single letter takes the waiting search back', async () => {
  await show()
  await type('Os')
  await type('O')
  await wait(2000)
  expect(searches).toEqual([])
})

test('a choice is told and remembered', async () => {
  const store = await show()
  await fireEvent.press(screen.getByTestId('HistoryItemHome street 1'))
  expect(onChangeText).toHaveBeenCalledWith(home)
  expect(onSubmit.mock.calls).toEqual([[home]])
  expect(store.getState().searchHistory.users?.[7]?.addresses?.[0]).toEqual(home)
})

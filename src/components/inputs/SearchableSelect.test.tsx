import { configureStore } from '@reduxjs/toolkit'
import { act, fireEvent, render, screen, within } from '@testing-library/react-native'
import { useState } from 'react'
import { Provider } from 'react-redux'
import { logger } from '@/utils/logger'
import type { ScannerModalProps } from '../modals/ScannerModal'
import { SearchableSelect, type SearchableSelectProps } from './SearchableSelect'

let mockCamera: ScannerModalProps
jest.mock('../modals/ScannerModal', () => ({
  ScannerModal: (props: ScannerModalProps) => {
    mockCamera = props
    return null
  },
}))

type Town = { name: string }

const bergen = { name: 'Bergen' }
const oslo = { name: 'Oslo kommune' }
const store = configureStore({
  reducer: () => ({ session: { language: 'en' }, settings: { theme: 'light' } }),
})

const onSelect = jest.fn()
const onUserSearch = jest.fn()
// The labels' animations take no part.
beforeAll(() => jest.useFakeTimers())
afterAll(() => jest.useRealTimers())
beforeEach(() => jest.clearAllMocks())

function Form(props: Partial<SearchableSelectProps<Town>>) {
  const [town, setTown] = useState(props.value)
  return (
    <SearchableSelect
      label="Town"
      options={[bergen, oslo]}
      history={[oslo]}
      keyExtractor={({ name }) => name}
      labelExtractor={({ name }) => name}
      valueExtractor={option => option}
      onUserSearch={onUserSearch}
      {...props}
      value={town}
      onSelect={option => {
        onSelect(option)
        setTown(option)
      }}
    />
  )
}

const open = () => fireEvent.press(screen.getByTestId('searchable_select_touchable'))
const show = async (props: Partial<SearchableSelectProps<Town>> = {}) => {
  await render(
    <Provider store={store}>
      <Form {...props} />
    </Provider>,
  )
  await open()
}
const search = (text: string) => fireEvent.changeText(screen.getByLabelText('Search'), text)
const searched = () => screen.getByLabelText('Search').props.value
const rows = () =>
  screen.queryAllByTestId(/^(SelectItem|HistoryItem)/).map(row => row.props.testID as string)

test('a search is tidied, told once, and filters history and options', async () => {
  await show()
  await search('  oslo   kom ')
  await search('oslo kom ')
  expect(onUserSearch.mock.calls).toEqual([['oslo kom']])
  expect(rows()).toEqual(['HistoryItemOslo kommune', 'SelectItemOslo kommune'])
})

test('options that the caller searches stay, while the history is filtered', async () => {
  await show({ searchedTextShouldBeInLabel: false })
  await search('x')
  expect(rows()).toEqual(['SelectItemBergen', 'SelectItemOslo kommune'])
})

test.each([
  ['chooses leaves nothing', true, ''],
  ['finds several stays', false, '7038010001239'],
])('a scanned code that %s in the search', async (_, isChosen, after) => {
  const ignore = () => undefined
  const onCodeScanned = async () => isChosen
  await show({ cameraScannerProps: { onCameraOpened: ignore, onCancel: ignore, onCodeScanned } })
  await act(async () => mockCamera.onBarCodeScanned('7038010001239'))
  expect(searched()).toBe(after)
})

test.each([
  ['forgets the search', {}, ''],
  ['keeps the search where asked to', { value: bergen, preventSearchReset: true }, 'oslo'],
])('a choice closes the list and %s', async (_, props, after) => {
  await show(props)
  await search('oslo')
  await fireEvent.press(screen.getByTestId('SelectItemOslo kommune'))
  expect(onSelect.mock.calls).toEqual([[oslo]])
  await open()
  expect(searched()).toBe(after)
  const chosen = within(screen.getByTestId('SelectItemOslo kommune'))
  expect(chosen.getByTestId('CheckIcon', { includeHiddenElements: true })).toBeOnTheScreen()
})

test('the search text itself can be chosen, and no selection too', async () => {
  const onUserInputSelect = jest.fn()
  const text = 'Use [USER_INPUT] as a free text…'
  await show({
    renderNoSelection: true,
    userInputSelectProps: { text, replaceableText: '[USER_INPUT]', onUserInputSelect },
  })
  await search('abc')
  expect(screen.getByTestId('SelectItemUserInput')).toHaveTextContent('Use "abc" as a free text…')
  await fireEvent.press(screen.getByTestId('SelectItemUserInput'))
  expect(onUserInputSelect).toHaveBeenCalledWith('abc')
  await open()
  await fireEvent.press(screen.getByText('None selected'))
  expect(onSelect).toHaveBeenCalledWith(undefined)
})

test('an option without a label is left out and reported', async () => {
  const report = jest.spyOn(logger.log, 'error').mockReturnValue(undefined)
  await show({ options: [{} as Town, bergen] })
  expect(rows()).toEqual(['HistoryItemOslo kommune', 'SelectItemBergen'])
  expect(report).toHaveBeenCalledWith(expect.stringMatching(/^Select modal error: ./))
})

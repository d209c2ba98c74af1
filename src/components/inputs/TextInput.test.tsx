import { configureStore } from '@reduxjs/toolkit'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Platform } from 'react-native'
import { Provider } from 'react-redux'
import { TextInput, type TextInputProps } from './TextInput'

const native = jest.requireActual<{ default: Record<'focus' | 'blur', jest.Mock> }>(
  '@react-native/jest-preset/jest/MockNativeMethods',
).default
const store = configureStore({
  reducer: () => ({ session: { language: 'en' }, settings: { theme: 'light' } }),
})

const onChangeText = jest.fn()
const onValidation = jest.fn()
// The labels' animations take no part.
beforeAll(() => jest.useFakeTimers())
afterAll(() => jest.useRealTimers())
beforeEach(() => jest.clearAllMocks())

function Form({ value: initial = '', ...props }: TextInputProps) {
  const [value, setValue] = useState<string | undefined>(initial)
  return (
    <TextInput
      testID="field"
      {...props}
      value={value}
      onValidation={onValidation}
      onChangeText={text => {
        onChangeText(text)
        setValue(text)
      }}
    />
  )
}

const show = (props: TextInputProps) =>
  render(
    <Provider store={store}>
      <Form {...props} />
    </Provider>,
  )

const field = () => screen.getByTestId('field')
const type = (text: string) => fireEvent.changeText(field(), text)
const leave = () => fireEvent(field(), 'blur')

describe('a field that is left', () => {
  const checked = { requireValidation: true }
  const upper = (text: string) => text.toUpperCase()

  it.each<[string, TextInputProps, string, string[], string]>([
    ['tells each text, and the trimmed one last', {}, 'abc ', ['abc ', 'abc'], ''],
    ['formats', { formatFunction: upper }, ' a', [' a', 'A'], ''],
    ['waits with a checked text', { ...checked, inputType: 'email' }, ' a@b.no ', ['a@b.no'], ''],
    ['accepts an empty text', { ...checked, inputType: 'email' }, '', [''], ''],
    [
      'keeps an invalid text to itself',
      { ...checked, inputType: 'email' },
      'a@b',
      [],
      'The email address is invalid',
    ],
    [
      'counts the characters as typed',
      { ...checked, maxLength: 3 },
      'abc ',
      [],
      'The field contains too many characters',
    ],
    [
      'tells invalid texts too while typing',
      { ...checked, inputType: 'number', validateOn: 'change' },
      '1a',
      ['1a'],
      'The field can only contain digits',
    ],
  ])('%s', async (_, props, text, told, message) => {
    await show(props)
    await type(text)
    await leave()
    expect(onChangeText.mock.calls.flat()).toEqual(told)
    expect(onValidation).toHaveBeenLastCalledWith(!message)
    expect(screen.queryByText(/^The /)?.props.children ?? '').toBe(message)
  })
})

test('what is typed stays until the caller gives another text', async () => {
  const draw = (value: string) => (
    <Provider store={store}>
      <TextInput testID="field" value={value} requireValidation />
    </Provider>
  )
  const { rerender } = await render(draw('old'))
  await type('typed')
  await rerender(draw('old'))
  expect(field().props.value).toBe('typed')
  await rerender(draw('other'))
  expect(field().props.value).toBe('other')
})

test('a field that is left shows what it has told', async () => {
  const digits = (text: string) => text.replace(/\D/g, '')
  await render(
    <Provider store={store}>
      <TextInput testID="field" value="12" formatFunction={digits} />
    </Provider>,
  )
  await type('12a')
  await leave()
  expect(field().props.value).toBe('12')
})

test('a form hears of a mended error before the field is left, so that its save takes presses', async () => {
  await show({ requireValidation: true, inputType: 'email' })
  await type('a@b')
  expect(onValidation).not.toHaveBeenCalled()
  await leave()
  await type('a@b.')
  await type('a@b.no')
  expect(onValidation.mock.calls).toEqual([[false], [false], [true]])
  expect(onChangeText).not.toHaveBeenCalled()
})

test('a word that the keyboard corrects as the field is left is told as corrected', async () => {
  await show({})
  await type('teh')
  const { onChangeText: change, onBlur } = field().props
  // An iPhone tells both at once: no drawing comes between them.
  await act(async () => {
    change('the')
    onBlur()
  })
  expect(onChangeText).toHaveBeenLastCalledWith('the')
  expect(field().props.value).toBe('the')
})

test('what is typed into an empty field is never selected: the next letter would replace it', async () => {
  const { unmount } = await show({ selectTextOnFocus: true })
  await fireEvent(field(), 'focus')
  await type('M')
  expect(field().props.selectTextOnFocus).toBe(false)
  await leave()
  expect(field().props.selectTextOnFocus).toBe(true)
  await unmount()
  await show({ selectTextOnFocus: true, value: '0' })
  await fireEvent(field(), 'focus')
  await type('')
  expect(field().props.selectTextOnFocus).toBe(true)
})

test('a form forgets the error of a field that has gone', async () => {
  const { unmount } = await show({ requireValidation: true, inputType: 'tel' })
  await type('12')
  await leave()
  await unmount()
  expect(onValidation.mock.calls).toEqual([[false], [true]])
})

test('a press on the label brings the keyboard back that an Android phone has put away', async () => {
  const system = jest.replaceProperty(Platform, 'OS', 'android')
  const orders: string[] = []
  native.blur.mockImplementationOnce(() => orders.push('blur'))
  native.focus.mockImplementationOnce(() => orders.push('focus'))
  await show({ label: 'Purpose' })
  await fireEvent(screen.getByText('Purpose', { includeHiddenElements: true }), 'responderRelease')
  expect(orders).toEqual(['blur', 'focus'])
  system.restore()
})

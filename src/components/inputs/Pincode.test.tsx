import { configureStore } from '@reduxjs/toolkit'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { createRef } from 'react'
import { Keyboard } from 'react-native'
import { Provider } from 'react-redux'
import { Pincode, type PincodeHandle } from './Pincode'

const native = jest.requireActual<{ default: Record<'focus' | 'blur', jest.Mock> }>(
  '@react-native/jest-preset/jest/MockNativeMethods',
).default
const store = configureStore({
  reducer: () => ({ session: { language: 'en' }, settings: { theme: 'light' } }),
})
const onEntered = jest.fn()
const onSubmit = jest.fn()
const pincode = createRef<PincodeHandle>()

beforeEach(async () => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  await render(
    <Provider store={store}>
      <Pincode ref={pincode} onPincodeEntered={onEntered} onSubmit={onSubmit} />
    </Provider>,
  )
})
afterEach(() => jest.useRealTimers())

const field = () => screen.getByTestId('hidden-pin-code-input')
const type = (text: string) => fireEvent.changeText(field(), text)
const wait = (time = 250) => act(() => jest.advanceTimersByTime(time))
const stars = () => screen.queryAllByText('*', { includeHiddenElements: true }).length

test('one typed code is reported once, also when the field is left', async () => {
  await type('123')
  await wait()
  expect(onEntered).not.toHaveBeenCalled()
  await type('1234')
  await wait(249)
  expect(onEntered).not.toHaveBeenCalled()
  await fireEvent(field(), 'blur')
  await wait()
  await fireEvent(field(), 'blur')
  await wait()
  expect(onEntered.mock.calls).toEqual([['1234']])
})

test('a cleared code is not reported late', async () => {
  await type('1234')
  await act(() => pincode.current?.clear())
  await wait()
  expect(stars()).toBe(0)
  expect(onEntered).not.toHaveBeenCalled()
})

test('a corrected digit withdraws the code', async () => {
  for (const text of ['1234', '123', '1235']) await type(text)
  await wait()
  expect(onEntered.mock.calls).toEqual([['1235']])
})

test('a fifth digit changes nothing until it is taken back', async () => {
  await type('1234')
  await wait()
  await type('12345')
  await wait()
  expect(stars()).toBe(4)
  expect(onEntered).toHaveBeenCalledTimes(1)
  await type('1234')
  await wait()
  expect(onEntered).toHaveBeenCalledTimes(2)
})

test('the submit key waits for the code before it', async () => {
  await type('1234')
  await fireEvent(field(), 'submitEditing')
  expect(onSubmit).not.toHaveBeenCalled()
  await wait()
  expect(onEntered.mock.invocationCallOrder[0]).toBeLessThan(onSubmit.mock.invocationCallOrder[0]!)
})

test('a tap brings back the keyboard that was put away, which the field in focus alone does not', async () => {
  jest.spyOn(Keyboard, 'isVisible').mockReturnValueOnce(true)
  await act(() => pincode.current?.focus())
  expect(native.blur).not.toHaveBeenCalled()
  await act(() => pincode.current?.focus())
  const [blurred] = native.blur.mock.invocationCallOrder
  expect(blurred).toBeLessThan(native.focus.mock.invocationCallOrder.at(-1)!)
})

import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Button, TextInput } from 'react-native'
import { Provider } from 'react-redux'
import { isAnyUnsaved } from '@/navigation/unsaved'
import { createTestStore } from '@/testing/testStore'
import { onBack } from '../overlay/back'
import { BottomHalfModal } from './BottomHalfModal'
import { type FormProps, formSheet } from './formSheet'

jest.mock('../overlay/back', () => ({ onBack: jest.fn(() => () => undefined) }))

type NoteModalProps = {
  isVisible: boolean
  onClose: () => void
  onSave: (note: string) => Promise<boolean>
}

const NoteModal = formSheet(NoteForm)

function NoteForm({ sheet, onSave }: FormProps<NoteModalProps>) {
  const [note, setNote] = useState('')
  const save = () => sheet.save(() => onSave(note))
  return (
    <BottomHalfModal {...sheet.modal} title="Note" onSave={save}>
      <TextInput testID="note" value={note} onChangeText={setNote} />
      <Button
        title="Send"
        onPress={() => {
          sheet.setAside()
          void save()
        }}
      />
    </BottomHalfModal>
  )
}

/** A caller that shows the sheet, over a service that answers when the test says so. */
async function openSheet() {
  const store = createTestStore({ session: { language: 'en' } })
  const answers: { resolve: (succeeded: boolean) => void; reject: (failure: Error) => void }[] = []
  const onSave = jest.fn(
    () => new Promise<boolean>((resolve, reject) => answers.push({ resolve, reject })),
  )
  const onClose = jest.fn()
  function Caller() {
    const [isVisible, setVisible] = useState(true)
    const close = () => {
      onClose()
      setVisible(false)
    }
    return (
      <Provider store={store}>
        <Button title="Open" onPress={() => setVisible(true)} />
        <NoteModal isVisible={isVisible} onClose={close} onSave={onSave} />
      </Provider>
    )
  }
  await render(<Caller />)
  const answer = (succeeded: boolean) => act(async () => answers.shift()?.resolve(succeeded))
  const refuse = () => act(async () => answers.shift()?.reject(new Error('Refused')))
  return { onSave, onClose, answer, refuse }
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))
const write = (note: string) => fireEvent.changeText(screen.getByTestId('note'), note)
const note = () => screen.queryByTestId('note')?.props.value
const slideAway = () => act(async () => jest.advanceTimersByTime(1000))

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('each opening begins afresh, also while the last one still slides away', async () => {
  await openSheet()
  await write('First')
  await press('Close')
  await press('Open')
  expect(note()).toBe('')
  await write('Second')
  await press('Close')
  await slideAway()
  expect(note()).toBeUndefined()
  await press('Open')
  expect(note()).toBe('')
})

test('a form stays while it saves and after a failure, and closes once after a success', async () => {
  const { onSave, onClose, answer, refuse } = await openSheet()
  await write('Mine')
  for (const fail of [() => answer(false), refuse]) {
    await press('Save')
    await press('Close')
    await fail()
    expect(onClose).not.toHaveBeenCalled()
    expect(note()).toBe('Mine')
  }
  await press('Save')
  await answer(true)
  expect(onSave).toHaveBeenCalledTimes(3)
  expect(onClose).toHaveBeenCalledTimes(1)
})

test.each([
  ['comes back after a failure', false, 'Mine'],
  ['is done with after a success', true, ''],
])('a form that closed at once %s', async (_, succeeded, next) => {
  const { onClose, answer } = await openSheet()
  await write('Mine')
  await press('Send')
  expect(onClose).toHaveBeenCalledTimes(1)
  await slideAway()

  // Opened too early, it shows what is on its way, and can be left once more.
  await press('Open')
  expect(note()).toBe('Mine')
  await act(async () => jest.mocked(onBack).mock.lastCall?.[0]())
  expect(onClose).toHaveBeenCalledTimes(2)
  await slideAway()
  expect(isAnyUnsaved()).toBe(false)
  await answer(succeeded)
  expect(isAnyUnsaved()).toBe(!succeeded)
  await press('Open')
  expect(note()).toBe(next)

  // Whoever closes it now has given it up.
  await press('Close')
  await slideAway()
  await press('Open')
  expect(note()).toBe('')
  expect(onClose).toHaveBeenCalledTimes(3)
})

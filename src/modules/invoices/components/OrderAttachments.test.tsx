import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import type { ChosenFile } from '@/platform/filePickers'
import { LONGEST_WAIT } from '@/platform/longestWait'
import { createTestStore } from '@/testing/testStore'
import { OrderAttachments } from './OrderAttachments'

jest.mock('./AttachmentBottomHalfModal', () => ({ AttachmentBottomHalfModal: () => null }))

let mockChoice: Promise<ChosenFile[]>
jest.mock('@/platform/filePickers', () => ({ pickDocuments: () => mockChoice }))

test('a file that comes from the cloud late joins those that still have to be saved', async () => {
  let arrive = (_files: ChosenFile[]) => {}
  mockChoice = new Promise(resolve => (arrive = resolve))
  const onUpdate = jest.fn()
  const onPicking = jest.fn()
  const attachments = (pending: { fileName: string; url: string }[]) => (
    <Provider store={createTestStore()}>
      <OrderAttachments pending={pending} onUpdate={onUpdate} onPicking={onPicking} />
    </Provider>
  )
  const { rerender } = await render(attachments([{ fileName: 'saved.pdf', url: 'file:///saved' }]))
  await fireEvent.press(screen.getAllByRole('button').at(-1)!)
  await rerender(attachments([]))
  // Until it is there, the order has to wait for it.
  expect(onPicking.mock.calls).toEqual([[true]])
  await act(async () => arrive([{ path: 'file:///late', name: 'late.pdf' }]))
  expect(onUpdate).toHaveBeenCalledWith([{ fileName: 'late.pdf', url: 'file:///late' }])
  expect(onPicking).toHaveBeenLastCalledWith(false)
})

test('an order waits no longer than a minute for a picker that never answers', async () => {
  jest.useFakeTimers()
  mockChoice = new Promise(() => {})
  const onPicking = jest.fn()
  await render(
    <Provider store={createTestStore()}>
      <OrderAttachments onUpdate={() => {}} onPicking={onPicking} />
    </Provider>,
  )
  await fireEvent.press(screen.getAllByRole('button').at(-1)!)
  expect(onPicking).toHaveBeenLastCalledWith(true)
  await act(() => jest.advanceTimersByTimeAsync(LONGEST_WAIT))
  expect(onPicking).toHaveBeenLastCalledWith(false)
  jest.useRealTimers()
})

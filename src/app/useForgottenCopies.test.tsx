import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { dropFiles, saveImageData, setSeries } from '@/modules/camera/store/imageReducer'
import { forgetCopies } from '@/platform/copies'
import { removeFile } from '@/platform/files'
import { createTestStore } from '@/testing/testStore'
import { useForgottenCopies, useForgottenReceipts } from './useForgottenCopies'

jest.mock('@/platform/copies')
jest.mock('@/platform/files')
jest.mock('@/platform/firstScreen', () => ({ afterFirstScreen: async () => {} }))

const photo = (name: string) => ({ path: `file:///${name}.jpg`, mimeType: 'image/jpg', name })
const removed = () => jest.mocked(removeFile).mock.calls.flat()

test('a receipt leaves the phone once nothing waits for it', async () => {
  const store = createTestStore()
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store as never}>{children}</Provider>
  )
  const { unmount } = await renderHook(useForgottenReceipts, { wrapper })
  const [taxi, hotel] = [photo('taxi'), photo('hotel')]

  await act(async () => void store.dispatch(setSeries([taxi, hotel])))
  // The series is complete: its photos only change places.
  await act(async () => {
    store.dispatch(setSeries([]))
    store.dispatch(saveImageData({ files: [taxi, hotel] }))
  })
  expect(removed()).toEqual([])
  await act(async () => void store.dispatch(dropFiles([taxi])))
  expect(removed()).toEqual([taxi.path])
  // A phone draws the app anew while files wait.
  await unmount()
  expect(removed()).toEqual([taxi.path])
})

test('the documents behind thumbnails leave the phone with their reader', async () => {
  const { rerender } = await renderHook(
    (isSignedIn: boolean) => useForgottenCopies(false, isSignedIn),
    { initialProps: true },
  )
  expect(forgetCopies).not.toHaveBeenCalledWith('kept')
  await rerender(false)
  expect(forgetCopies).toHaveBeenCalledWith('kept')
})

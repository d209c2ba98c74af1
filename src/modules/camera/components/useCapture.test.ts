import { act, renderHook } from '@testing-library/react-native'
import type { PickedFile } from '../store/imageReducer'
import { useCapture } from './useCapture'

jest.mock('../pickFiles', () => ({ takeLateChoice: async () => [] }))

const file = (path: string): PickedFile => ({ path, mimeType: 'image/jpg', name: 'Taxi' })

test.each([
  ['has grown', [file('first'), file('second')]],
  ['was thrown away', []],
])('pictures that come once the series %s join what is left of it', async (_, photos) => {
  const onCompletion = jest.fn()
  const settings = { isSeries: true, onPhotosChange: jest.fn(), onCompletion }
  const { result, rerender } = await renderHook(useCapture, {
    initialProps: { ...settings, photos: [file('first')] },
  })
  let arrive = (_files: PickedFile[]) => {}
  const choice = new Promise<PickedFile[]>(resolve => (arrive = resolve))
  await act(async () => void result.current.pick(choice))
  await rerender({ ...settings, photos })
  await act(async () => arrive([file('chosen')]))
  const { files } = onCompletion.mock.lastCall[0]
  expect(files).toEqual([...photos, file('chosen')])
})

test('pictures that come once the camera was opened for something else leave its series alone', async () => {
  const onPhotosChange = jest.fn()
  const onCompletion = jest.fn()
  const { result, unmount } = await renderHook(useCapture, {
    initialProps: { isSeries: true, photos: [file('first')], onPhotosChange, onCompletion },
  })
  let arrive = (_files: PickedFile[]) => {}
  const choice = new Promise<PickedFile[]>(resolve => (arrive = resolve))
  await act(async () => void result.current.pick(choice))
  await unmount()
  await act(async () => arrive([file('chosen')]))
  expect(onPhotosChange).not.toHaveBeenCalled()
  expect(onCompletion).toHaveBeenCalledWith({ files: [file('chosen')], isFromCamera: true })
})

test('a picker that never answers keeps nobody from taking photos, nor from choosing on the next visit', async () => {
  const settings = {
    isSeries: false,
    photos: [],
    onPhotosChange: jest.fn(),
    onCompletion: jest.fn(),
  }
  const { result } = await renderHook(useCapture, { initialProps: settings })
  await act(async () => void result.current.pick(new Promise(() => {})))
  expect(result.current).toMatchObject({ isTaking: false, isPicking: true })
  await act(async () => result.current.discard())
  expect(result.current.isPicking).toBe(false)
})

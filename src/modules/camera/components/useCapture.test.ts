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
  const picking = result.current.pick(new Promise(resolve => (arrive = resolve)))
  await rerender({ ...settings, photos })
  await act(async () => {
    arrive([file('chosen')])
    await picking
  })
  const { files } = onCompletion.mock.lastCall[0]
  expect(files).toEqual([...photos, file('chosen')])
})

import { configureStore } from '@reduxjs/toolkit'
import { persistStore } from 'redux-persist'
import type { RootState } from '@/store/rootReducer'
import image, { getIsExternal, type PickedFile, saveImageData, setSeries } from './imageReducer'

const mockPhone = { home: 'file:///var/apps/1', isFull: false }
jest.mock('expo-file-system', () => ({
  Paths: {
    get document() {
      return { parentDirectory: { uri: mockPhone.home } }
    },
  },
}))
jest.mock('@/platform/files', () => ({
  isThere: (uri: string) => !(mockPhone.isFull && uri.includes('Caches')),
}))

async function start() {
  const store = configureStore({
    reducer: { image },
    middleware: getDefault => getDefault({ serializableCheck: false }),
  })
  const persistor = await new Promise<ReturnType<typeof persistStore>>(resolve => {
    const made = persistStore(store, null, () => resolve(made))
  })
  return { ...store, persistor }
}

const photo: PickedFile = {
  path: 'file:///var/apps/1/Caches/taxi.jpg',
  mimeType: 'image/jpg',
  name: 'Taxi',
  purpose: 'TRAVEL_EXPENSE 12',
}
const shared = { ...photo, path: 'file:///private/var/apps/1/Inbox/Hotell.pdf' }

test('receipts wait for the next start, wherever an iPhone has moved them, but for those that it has cleared away', async () => {
  const { dispatch, persistor } = await start()
  dispatch(saveImageData({ files: [shared, photo], isFromCamera: true }))
  dispatch(setSeries([photo]))
  await persistor.flush()

  mockPhone.home = 'file:///var/apps/2'
  const [sharedNow, photoNow] = [shared, photo].map(file => ({
    ...file,
    path: file.path.replace('/1/', '/2/'),
  }))
  const kept = { files: [sharedNow, photoNow], series: [photoNow], isFromCamera: true }
  expect((await start()).getState().image).toMatchObject(kept)

  mockPhone.isFull = true
  const left = { files: [sharedNow], series: [] }
  expect((await start()).getState().image).toMatchObject(left)
})

test('nobody is led to a shared file that the phone has cleared away', async () => {
  mockPhone.isFull = false
  const { dispatch, persistor } = await start()
  dispatch(saveImageData({ files: [photo], isExternal: true }))
  await persistor.flush()
  const isOpened = async () => getIsExternal((await start()).getState() as RootState)
  expect(await isOpened()).toBe(true)
  mockPhone.isFull = true
  expect(await isOpened()).toBe(false)
})

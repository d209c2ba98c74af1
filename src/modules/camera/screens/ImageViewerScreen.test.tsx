import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { handleLink } from '@/modules/session/hooks/useExternalLinkHandler'
import { createTestStore } from '@/testing/testStore'
import { RECEPTION_VOUCHER, uploadToReception } from '../store/receptionActions'
import { ImageViewerScreen } from './ImageViewerScreen'

jest.mock('@/platform/files')
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useNavigation: () => ({}),
  useRoute: () => ({ params: { triggeredFrom: 'VOUCHER_QUICK_ACTION' } }),
}))
jest.mock('@/components/hooks/useHardwareBackPress')
jest.mock('../components/ImageCarousel', () => ({ ImageCarousel: () => null }))
jest.mock('../components/ImageActions', () => ({ ImageActions: () => null }))
jest.mock('../components/ProjectPicker', () => ({ ProjectPicker: () => null }))

test('what another app shares while the name is asked is not sent along', async () => {
  const taxi = { path: 'file:///taxi.jpg', mimeType: 'image/jpg', name: 'APP_1' }
  const { actions, ...store } = createTestStore({ image: { files: [taxi] } })
  await render(
    <Provider store={store}>
      <ImageViewerScreen />
    </Provider>,
  )
  await fireEvent.press(screen.getByText(/Fortsett|Continue/))
  await act(() => handleLink('file:///a/Hotell.pdf'))
  await fireEvent.changeText(screen.getByPlaceholderText(/./), 'Taxi')
  await fireEvent.press(screen.getByText('Send'))

  expect(store.getState().image.files.map(({ name }) => name)).toEqual(['Taxi', 'Hotell'])
  const sent = { ...taxi, name: 'Taxi', title: 'Taxi' }
  expect(actions).toContainEqual(uploadToReception(RECEPTION_VOUCHER, undefined, [sent]))
})

import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { handleLink } from '@/modules/session/hooks/useExternalLinkHandler'
import { createTestStore } from '@/testing/testStore'
import { ImageActions } from '../components/ImageActions'
import { ProjectPicker } from '../components/ProjectPicker'
import { RECEPTION_VOUCHER, uploadToReception } from '../store/receptionActions'
import { ImageViewerScreen } from './ImageViewerScreen'

let mockTriggeredFrom: string
jest.mock('@/platform/files')
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useNavigation: () => ({}),
  useRoute: () => ({ params: { triggeredFrom: mockTriggeredFrom } }),
}))
jest.mock('@/components/hooks/useHardwareBackPress')
jest.mock('../components/ImageCarousel', () => ({ ImageCarousel: () => null }))
jest.mock('../components/ImageActions')
jest.mock('../components/ProjectPicker')

const taxi = { path: 'file:///taxi.jpg', mimeType: 'image/jpg', name: 'APP_1' }

/** Shows a photo that is to go on from there. */
async function openViewer(triggeredFrom: string) {
  mockTriggeredFrom = triggeredFrom
  const store = createTestStore({ image: { files: [taxi] } })
  await render(
    <Provider store={store}>
      <ImageViewerScreen />
    </Provider>,
  )
  await fireEvent.press(screen.getByText(/Fortsett|Continue/))
  return store
}

test('what another app shares while the name is asked is not sent along', async () => {
  const { actions, getState } = await openViewer('VOUCHER_QUICK_ACTION')
  await act(() => handleLink('file:///a/Hotell.pdf'))
  await fireEvent.changeText(screen.getByPlaceholderText(/./), 'Taxi')
  await fireEvent.press(screen.getByText('Send'))

  expect(getState().image.files.map(({ name }) => name)).toEqual(['Taxi', 'Hotell'])
  const sent = { ...taxi, name: 'Taxi', title: 'Taxi' }
  expect(actions).toContainEqual(uploadToReception(RECEPTION_VOUCHER, undefined, [sent]))
})

test.each(['menu', 'list of projects'])(
  'the %s that is open for a photo closes when another app shares a file',
  async name => {
    await openViewer('MAIN_CAMERA')
    const menu = () => jest.mocked(ImageActions).mock.lastCall![0]
    const projects = () => jest.mocked(ProjectPicker).mock.lastCall![0]
    if (name !== 'menu')
      await act(() => {
        menu().toggleActionsModal()
        menu().requestProjectsAndOrders()
      })
    const areOpen = () => [menu().isVisible, projects().isVisible]
    expect(areOpen()).toEqual([name === 'menu', name !== 'menu'])

    await act(() => handleLink('file:///a/Hotell.pdf'))
    expect(areOpen()).toEqual([false, false])
  },
)

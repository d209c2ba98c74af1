import { fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { alert } from '@/platform/alert'
import { createTestStore } from '@/testing/testStore'
import { ImageConfirmation } from './ImageConfirmation'

jest.mock('@/platform/alert')
jest.mock('@/platform/files')

test('a press that comes once the receipt is sent makes no empty expense beside it', async () => {
  const { actions, ...store } = createTestStore({ image: { files: [] } })
  await render(
    <Provider store={store}>
      <ImageConfirmation
        triggeredFrom="EXPENSE"
        isUploading={false}
        toggleAlertWithInput={() => {}}
        toggleActionsModal={() => {}}
      />
    </Provider>,
  )
  await fireEvent.press(screen.getByText(/Fortsett|Continue/))
  expect(actions).toEqual([])
})

test('whoever takes one of several pages anew is asked before the others go with it', async () => {
  const page = { name: 'page.jpg', mimeType: 'image/jpeg' }
  const files = [
    { ...page, path: '/1.jpg' },
    { ...page, path: '/2.jpg' },
  ]
  const { actions, ...store } = createTestStore({ image: { files } })
  await render(
    <Provider store={store}>
      <ImageConfirmation
        triggeredFrom="EXPENSE"
        isUploading={false}
        toggleAlertWithInput={() => {}}
        toggleActionsModal={() => {}}
      />
    </Provider>,
  )
  await fireEvent.press(screen.getByText(/Ta på nytt|Retake/))
  expect(alert).toHaveBeenCalledTimes(1)
  expect(actions).toEqual([])
})

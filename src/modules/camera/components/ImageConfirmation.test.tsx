import { fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { createTestStore } from '@/testing/testStore'
import { ImageConfirmation } from './ImageConfirmation'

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

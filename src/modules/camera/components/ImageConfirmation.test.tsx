import { fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { alert } from '@/platform/alert'
import { createTestStore } from '@/testing/testStore'
import { ImageConfirmation } from './ImageConfirmation'

jest.mock('@/platform/alert')
jest.mock('@/platform/files')

async function open(paths: string[]) {
  const files = paths.map(path => ({ path, name: 'page.jpg', mimeType: 'image/jpeg' }))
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
  return actions
}

test('a press that comes once the receipt is sent makes no empty expense beside it', async () => {
  const actions = await open([])
  await fireEvent.press(screen.getByText(/Fortsett|Continue/))
  expect(actions).toEqual([])
})

test('whoever takes one of several pages anew is asked before the others go with it', async () => {
  const actions = await open(['/1.jpg', '/2.jpg'])
  await fireEvent.press(screen.getByText(/Ta på nytt|Retake/))
  expect(alert).toHaveBeenCalledTimes(1)
  expect(actions).toEqual([])
})

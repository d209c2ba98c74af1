import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { createTestStore } from '@/testing/testStore'
import { EditTitleModal } from './EditTitleModal'

beforeEach(() => void jest.useFakeTimers())

test('a title that may have been changed unheard can be changed back', async () => {
  const onSaveTitle = jest.fn<Promise<boolean>, [string]>().mockResolvedValue(false)
  await render(
    <Provider store={createTestStore({ session: { employeeId: 101, language: 'en' } })}>
      <EditTitleModal
        isVisible
        readOnly={false}
        title="Fair"
        onSaveTitle={onSaveTitle}
        onClose={() => {}}
      />
    </Provider>,
  )
  for (const title of ['Course', 'Fair']) {
    await fireEvent.changeText(screen.getByDisplayValue(/./), title)
    await fireEvent.press(screen.getByRole('button', { name: 'Save' }))
    await act(async () => {})
  }
  expect(onSaveTitle.mock.calls).toEqual([['Course'], ['Fair']])
})

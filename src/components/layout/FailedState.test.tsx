import { configureStore } from '@reduxjs/toolkit'
import { fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { FailedState } from './FailedState'

const store = configureStore({
  reducer: () => ({ session: { language: 'en' }, settings: { theme: 'light' } }),
})

test('whoever can’t pull the failed page down reads it again by pressing it', async () => {
  const onRefresh = jest.fn()
  await render(
    <Provider store={store}>
      <FailedState onRefresh={onRefresh} />
    </Provider>,
  )
  await fireEvent.press(screen.getByRole('button', { name: /^Oops! Something went wrong/ }))
  expect(onRefresh).toHaveBeenCalledTimes(1)
})

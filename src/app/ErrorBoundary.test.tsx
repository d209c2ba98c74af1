import { fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { report } from '@/platform/crashReports'
import { restartApp } from '@/platform/restart'
import { createTestStore } from '@/testing/testStore'
import ErrorBoundary from './ErrorBoundary'

jest.mock('@/platform/crashReports')
jest.mock('@/platform/restart', () => ({ restartApp: jest.fn(async () => {}) }))

test('a failing screen is reported, and the app can be started again', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {})
  const failure = new Error('no such field')
  const Screen = () => {
    throw failure
  }
  await render(
    <Provider store={createTestStore() as never}>
      <ErrorBoundary>
        <Screen />
      </ErrorBoundary>
    </Provider>,
  )
  expect(report).toHaveBeenCalledWith(failure, expect.objectContaining({ level: 'error' }))
  expect(restartApp).not.toHaveBeenCalled()
  await fireEvent.press(screen.getByTestId('required_update_button'))
  expect(restartApp).toHaveBeenCalledTimes(1)
})

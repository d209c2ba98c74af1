import { configureStore } from '@reduxjs/toolkit'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { LdgAlert } from './LdgAlert'

const store = configureStore({
  reducer: () => ({ session: { language: 'no' }, settings: { theme: 'light' } }),
})

it('hands the typed text on once, and again only after the work for it has ended', async () => {
  let end = () => {}
  const primaryAction = jest.fn(() => new Promise<void>(resolve => (end = resolve)))
  await render(
    <Provider store={store}>
      <LdgAlert isVisible title="Filnavn" placeholder="Skriv inn" primaryAction={primaryAction} />
    </Provider>,
  )
  await fireEvent.changeText(screen.getByPlaceholderText('Skriv inn'), 'kvittering')
  const press = () => fireEvent.press(screen.getByLabelText('Ferdig'))
  await press()
  await press()
  expect(screen.queryByText('Ferdig')).toBeNull()
  expect(primaryAction.mock.calls).toEqual([['kvittering']])

  await act(async () => end())
  expect(screen.getByText('Ferdig')).toBeTruthy()
  await press()
  expect(primaryAction).toHaveBeenCalledTimes(2)
})

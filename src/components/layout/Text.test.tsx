import { configureStore } from '@reduxjs/toolkit'
import { render, screen } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import { Provider } from 'react-redux'
import { Text } from './Text'

const greeting = { no: 'Hei {name}, {name}', en: 'Hi {name}, {name}', textChecked: true }

const show = (text: ReactElement, language?: string) => {
  const store = configureStore({ reducer: () => ({ session: { language } }) })
  return render(<Provider store={store}>{text}</Provider>)
}

it.each([
  ['en', 'Hi 7, 7'],
  ['no', 'Hei 7, 7'],
  [undefined, 'Hei 7, 7'],
])('shows the entry and not the children in the language %s', async (language, text) => {
  await show(
    <Text textKey={greeting} params={{ name: 7, other: 'x' }}>
      plain
    </Text>,
    language,
  )
  expect(screen.getByText(text)).toBeTruthy()
})

it('joins plain content, and raises what it was filled with too', async () => {
  const amount = 12
  await show(
    <Text uppercase params={{ unit: 'kr' }}>
      {amount} {'{unit}'}
    </Text>,
  )
  expect(screen.getByText('12 KR')).toBeTruthy()
})

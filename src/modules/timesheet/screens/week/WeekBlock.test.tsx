import { render, screen } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import { WeekBlock } from './WeekBlock'

const entry = {
  id: 1,
  date: '2026-03-11',
  hours: 0.25,
  activity: { id: 2, name: 'Kurs' },
  locked: false,
}

test('the hours have a size however narrow the block is', async () => {
  await render(
    <WeekBlock
      entry={entry}
      color="#976EFC"
      shownHours="0.25"
      width={1.9}
      onPress={() => {}}
      onLongPress={() => {}}
    />,
  )
  expect(StyleSheet.flatten(screen.getByText('0.25').props.style).fontSize).toBeGreaterThan(0)
})

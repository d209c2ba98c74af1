import { fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { createTestStore } from '@/testing/testStore'
import { HOUR_HEIGHT_COMPACT } from '../gridSizes'
import { FreeHours } from './FreeHours'

async function open() {
  const onHourPress = jest.fn()
  await render(
    <Provider store={createTestStore()}>
      <FreeHours date="2026-03-11" onHourPress={onHourPress} markStyle={{}}>
        {null}
      </FreeHours>
    </Provider>,
  )
  const tap = (hour: number) =>
    fireEvent(screen.root!, 'responderRelease', {
      nativeEvent: { locationY: hour * HOUR_HEIGHT_COMPACT },
    })
  return { onHourPress, tap }
}

test('the last hour ends at midnight, and there is none below it', async () => {
  const { onHourPress, tap } = await open()
  await tap(24.2)
  await tap(23.9)
  // One is on its way already.
  await tap(8.5)
  await waitFor(() => expect(onHourPress).toHaveBeenCalled())
  expect(onHourPress.mock.calls).toEqual([
    [
      {
        date: '2026-03-11',
        timeStart: expect.stringMatching(/^2026-03-11T23:00:00/),
        timeStop: expect.stringMatching(/^2026-03-12T00:00:00/),
      },
    ],
  ])
})

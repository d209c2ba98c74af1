import { fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { selectIsMyAccessOverviewSeen } from '@/store/seenFlagsSlice'
import { createTestStore } from '@/testing/testStore'
import { AccessOverviewInfoFlow } from './AccessOverviewInfoFlow'

async function visit(visitsBefore: number, isChecked: boolean, isOpenedByNotification: boolean) {
  const store = createTestStore({
    session: {
      isFinishedCheckingForNotifications: isChecked,
      isAppOppenedByNotification: isOpenedByNotification,
    },
    seenFlags: {
      infoFlows: {
        isMyAccessOverviewSeen: { isSeen: false, count: visitsBefore },
        movePaymentsInfoFlowSeen: false,
        bankModuleInfoFlowSeen: false,
      },
    },
  })
  await render(
    <Provider store={store}>
      <AccessOverviewInfoFlow />
    </Provider>,
  )
  return store
}
const answer = () => screen.queryByRole('button', { name: 'Den er god!' })

test.each([
  ['the second visit', 1, true, false, false],
  ['the third', 2, true, false, true],
  ['a later one', 3, true, false, true],
  ['one for a notification', 3, true, true, false],
  ['one that may still be for a notification', 3, false, false, false],
])('%s', async (_, visitsBefore, isChecked, isOpenedByNotification, isShown) => {
  await visit(visitsBefore, isChecked, isOpenedByNotification)
  expect(answer() !== null).toBe(isShown)
})

test('an answer is enough for good', async () => {
  const store = await visit(2, true, false)
  await fireEvent.press(answer()!)
  expect(selectIsMyAccessOverviewSeen(store.getState())).toBe(true)
})

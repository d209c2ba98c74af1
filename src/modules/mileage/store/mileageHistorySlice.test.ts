import { createTestStore } from '@/testing/testStore'
import { historyEntryOf, MileageHistoryThunks as thunks } from './mileageHistoryThunks'
import { selectMileageHistoryForUser } from './mileageSelectors'

test('an employee keeps ten trips beside the favourites, each of them once', async () => {
  const { dispatch, getState } = createTestStore({ session: { employeeId: 101 } })
  const add = (km: number, isFavourite = false) => {
    const trip = { ...getState().mileage, distance: String(km) }
    return dispatch(thunks.addMileage({ ...historyEntryOf(trip, isFavourite), id: km }))
  }
  const kept = () => selectMileageHistoryForUser(getState()).map(({ id }) => id)

  await add(1, true)
  for (let km = 2; km <= 13; km++) await add(km)
  await add(13, true)
  expect(kept()).toEqual([13, 12, 11, 10, 9, 8, 7, 6, 5, 4, 1])

  await dispatch(thunks.toggleIsFavourite(4))
  await dispatch(thunks.removeItem(13))
  for (let km = 14; km <= 15; km++) await add(km)
  expect(kept()).toEqual([15, 14, 12, 11, 10, 9, 8, 7, 6, 5, 4, 1])
})

test('the lines of long trips are not stored: Android reads no record of more than 2 MB', async () => {
  const { dispatch, getState } = createTestStore({ session: { employeeId: 101 } })
  const road = { latitude: 59.91387, longitude: 10.75225 }
  for (let km = 1; km <= 10; km++) {
    const trip = { ...getState().mileage, distance: String(km), direction: Array(9000).fill(road) }
    await dispatch(thunks.addMileage(historyEntryOf(trip, true)))
  }
  expect(selectMileageHistoryForUser(getState())).toHaveLength(10)
  expect(JSON.stringify(getState().mileageHistory).length).toBeLessThan(100_000)
})

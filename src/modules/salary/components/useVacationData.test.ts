import { balanceOf } from './useVacationData'

const days = (approved: number, planned: number) =>
  Array.from({ length: approved + planned }, (_, id) => ({
    id,
    date: '',
    isApproved: id < approved || undefined,
  }))

test.each([
  ['nothing taken', days(0, 0), 0, 25, [0, 0, 0, 25]],
  ['more taken than was approved', days(3, 2), 5, 25, [3, 2, 2, 18]],
  ['less taken than was approved', days(3, 0), 1, 25, [3, 0, -2, 24]],
  ['nothing taken yet of what was approved', days(3, 0), 0, 20.5, [3, 0, 0, 17.5]],
  ['no allocations known', undefined, 5, 25, [undefined, undefined, undefined, undefined]],
  ['no count known', days(3, 2), undefined, 25, [3, 2, undefined, undefined]],
  ['no balance known', days(3, 2), 5, undefined, [3, 2, 2, undefined]],
])('%s', (_, allocated, usedDays, balance, expected) => {
  const { approvedVacationDays, plannedVacationDays, unplannedUsedDays, remainingVacationBalance } =
    balanceOf({ allocated, usedDays, balance })
  expect([
    approvedVacationDays,
    plannedVacationDays,
    unplannedUsedDays,
    remainingVacationBalance,
  ]).toEqual(expected)
})

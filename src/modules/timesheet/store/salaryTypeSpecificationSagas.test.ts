import { dispatch } from '@/store/handle'
import { runAction } from '@/store/watch'
import { FAULTS, openTimesheet, service, TODAY } from '@/testing/testTimesheet'
import { ACTIONS } from './actions'
import { getStateSalaryTypeSpecifications, selectIsWeekRead } from './timesheetSelectors'

const overtime = { id: 601, name: 'Overtid 50 %' }

test('overtime is created, changed and deleted line by line, also when one line is refused', async () => {
  const { getState } = await openTimesheet()
  const lines = () => getStateSalaryTypeSpecifications(getState())[TODAY] ?? []
  const counts = () => lines().map(({ count }) => count)
  for (const count of [1, 2, 3]) {
    const created = ACTIONS.createSalaryTypeSpecification(overtime, TODAY, count)
    expect(await runAction(created)).toBe(true)
  }
  expect(counts()).toEqual([1, 2, 3])

  const [one, two] = lines()
  const deletion = ACTIONS.updateSalaryTypeSpecification([
    { ...one!, count: 0 },
    { ...two!, count: 0 },
  ])
  await service.rule({ path: `timesheet/salaryTypeSpecification/${two!.id}`, status: 500 })
  expect(await runAction(deletion)).toBe(false)
  expect(counts()).toEqual([2, 3])
  // The first line is gone from the service: the second try must not stumble over it.
  expect(await runAction(deletion)).toBe(true)
  expect(counts()).toEqual([3])
})

test.each(FAULTS)('overtime is there once, and can be deleted, after a fault: %j', async fault => {
  const { getState } = await openTimesheet()
  const lines = () => getStateSalaryTypeSpecifications(getState())[TODAY] ?? []
  const tryTwice = async (action: Parameters<typeof runAction>[0]) => {
    await service.fault(0, fault)
    const isDone = await runAction(action)
    await service.endRules()
    expect(isDone || (await runAction(action))).toBe(true)
    const shown = lines().length
    await runAction(ACTIONS.requestWeeks(['2025-11']))
    expect(lines()).toHaveLength(shown)
    return shown
  }
  expect(await tryTwice(ACTIONS.createSalaryTypeSpecification(overtime, TODAY, 1))).toBe(1)
  const gone = lines().map(line => ({ ...line, count: 0 }))
  expect(await tryTwice(ACTIONS.updateSalaryTypeSpecification(gone))).toBe(0)
})

test('overtime is there once that is sent again after a save that nobody heard of has been read', async () => {
  const { getState } = await openTimesheet()
  const lines = () => getStateSalaryTypeSpecifications(getState())[TODAY]
  await service.fault(0, { isUnheard: true, drop: true, times: 0 })
  expect(await runAction(ACTIONS.createSalaryTypeSpecification(overtime, TODAY, 1))).toBe(false)
  await service.endRules()
  await runAction(ACTIONS.requestWeeks(['2025-11']))
  const again = ACTIONS.createSalaryTypeSpecification(overtime, TODAY, 1, [], [])
  expect(await runAction(again)).toBe(true)
  expect(lines()).toHaveLength(1)
  await runAction(ACTIONS.requestWeeks(['2025-11']))
  expect(lines()).toHaveLength(1)
})

test('overtime that was changed after a save that nobody heard of is there once', async () => {
  const { getState } = await openTimesheet()
  const lines = () => getStateSalaryTypeSpecifications(getState())[TODAY] ?? []
  await runAction(ACTIONS.createSalaryTypeSpecification(overtime, TODAY, 1))
  const known = lines().map(({ id }) => id)

  await service.fault(0, { isUnheard: true, drop: true, times: 0 })
  expect(await runAction(ACTIONS.createSalaryTypeSpecification(overtime, TODAY, 1))).toBe(false)
  await service.endRules()
  await runAction(ACTIONS.requestWeeks(['2025-11']))
  const unheard = [{ item: { salaryType: overtime, date: TODAY, count: 1 }, known }]
  const changed = ACTIONS.createSalaryTypeSpecification(overtime, TODAY, 2, unheard)
  expect(await runAction(changed)).toBe(true)
  expect(lines().map(({ count }) => count)).toEqual([1, 2])
  await runAction(ACTIONS.requestWeeks(['2025-11']))
  expect(lines().map(({ count }) => count)).toEqual([1, 2])
})

test('a week comes with its overtime, and with lines that are saved while it is being read', async () => {
  const { getState } = await openTimesheet()
  const countsOf = (date: string) =>
    getStateSalaryTypeSpecifications(getState())[date]?.map(({ count }) => count)
  await service.add('overtime', { date: '2025-01-15', count: 2, salaryType: overtime.id })
  await runAction(ACTIONS.requestWeeks(['2025-03']))
  expect(countsOf('2025-01-15')).toEqual([2])

  const path = 'timesheet/salaryTypeSpecification'
  await service.rule({ method: 'GET', path, body: { values: [] }, delay: 500 })
  const reading = runAction(ACTIONS.requestWeeks(['2025-11']))
  while (!selectIsWeekRead('2025-11')(getState())) await new Promise(setImmediate)
  await runAction(ACTIONS.createSalaryTypeSpecification(overtime, TODAY, 1))
  await reading
  expect(countsOf(TODAY)).toEqual([1])
})

test('a refresh drops lines that were removed elsewhere', async () => {
  const { getState } = await openTimesheet()
  await runAction(ACTIONS.requestWeeks(['2025-11']))
  const line = { id: 1, date: TODAY, count: 2, salaryType: overtime }
  dispatch(ACTIONS.requestSalaryTypeSpecificationsDone({ [TODAY]: [line] }))
  await runAction(ACTIONS.refreshTimesheet())
  expect(getStateSalaryTypeSpecifications(getState())[TODAY]).toEqual([])
})

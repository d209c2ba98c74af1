/*
 * Logs hours for employee 102 on different days and follows the plant's score, new trees and
 * streak. The steps build on each other, so their order matters.
 */
import assert from 'node:assert/strict'
import { openService, test } from '../testing.ts'

const service = await openService()
const ola = await service.as(102)

test('a plant grows once a day, and begins anew when it is full', async () => {
  const log = async (date: string) => {
    const { body } = await ola.post('/functions/updatePlantScore', { date, timezone: '+01:00' })
    return [body.currentScore, body.newTrees, body.plantStreaks.plantStreak]
  }
  // A Wednesday. Ola's plant lacks one day.
  await service.reset('2026-03-11T12:00:00')
  const today = '2026-03-11'
  assert.deepEqual(await log(today), [20, 1, 20])
  assert.deepEqual(await log(today), [20, 1, 20], 'a second time the same day')
  assert.deepEqual(await log('2026-03-12'), [20, 1, 20], 'a day to come')
  // A past day takes one point off but leaves the tree and the streak alone.
  assert.deepEqual(await log('2026-03-10'), [19, 1, 20], 'a day gone by')

  // Sets score and last day directly, to reach a full plant and a gap without logging day by day.
  const last = (currentScore: number, lastDay: string) =>
    service.control('PATCH', 'records/plant?employeeId=102', { currentScore, lastDay })
  await last(20, '2026-03-10')
  assert.deepEqual(await log(today), [1, 1, 21], 'a new plant')
  await last(5, '2026-03-09')
  assert.deepEqual(await log(today), [6, 1, 1], 'Tuesday was left out')
})

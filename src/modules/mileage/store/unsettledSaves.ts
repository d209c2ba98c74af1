import type { ApiRequest } from '@/api/types'

/** How the requests of a clean-up tell their failures. */
export type Telling = Pick<ApiRequest, 'ignoreErrorMessage'>

/** Finishes a save that ended halfway, or undoes it. Tells whether nothing of it can turn up later. */
type Settle = (telling: Telling) => Promise<boolean>

type Unsettled = { settle: Settle; running?: Promise<boolean> }

const unsettled = new Map<number, Unsettled>()

export const keepUnsettled = (travelExpenseId: number, settle: Settle) =>
  unsettled.set(travelExpenseId, { settle })

async function run(travelExpenseId: number, save: Unsettled, telling: Telling) {
  // A second run beside the first could take the lines of the next save for leftovers.
  save.running ??= save.settle(telling)
  try {
    if (await save.running) unsettled.delete(travelExpenseId)
  } finally {
    delete save.running
  }
}

/**
 * Rids a report of what a failed save has left there, since it would be paid out. Whoever reads the
 * report waits for that. Gives nothing when there is nothing to wait for.
 */
export function settleSave(travelExpenseId: number, telling: Telling = {}) {
  const save = unsettled.get(travelExpenseId)
  return save && run(travelExpenseId, save, telling)
}

/** Does so for the last time: what the next save puts there may look just like a leftover. */
export async function settleForGood(travelExpenseId: number) {
  await settleSave(travelExpenseId)
  unsettled.delete(travelExpenseId)
}

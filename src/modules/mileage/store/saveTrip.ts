import { ledgoraApi } from '@/api/client'
import { selectTaxFreeMileageRatesEnabled } from '@/modules/session/store/permissionsReducer'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { getPaymentTypes } from '@/modules/travels-and-expenses/store/requests'
import { inTime } from '@/platform/longestWait'
import { getState } from '@/store/handle'
import { isAlike } from './isAlike'
import type { MileageState } from './mileageSlice'
import { insist, isRefused, type Line, newLines, readWholeReport, removeLine } from './newLines'
import { getTollCategory } from './requests'
import { linkedLinesOf, type LinkedLines } from './storedTrip'
import { contentsOf } from './tripContents'
import { keepUnsettled, settleForGood, settleSave, type Telling } from './unsettledSaves'

/** In milliseconds. The user waits for it after a failure. */
const LONGEST_TIDYING = 10_000

/** The user has been told already. */
const QUIET = { ignoreErrorMessage: true }

/** The lines that a trip is linked to. */
const KINDS = {
  passengerSupplement: 'mileageAllowance',
  tollCost: 'cost',
  trailerSupplement: 'mileageAllowance',
} as const
type LinkName = keyof typeof KINDS
const NAMES = Object.keys(KINDS) as LinkName[]

type Contents = ReturnType<typeof contentsOf>

const writeLine = ({ kind, id }: Line, data: object, telling: Telling = {}) =>
  insist(['write', kind, id, data], () =>
    ledgoraApi.put({ url: `travelExpense/${kind}`, id, data, ...telling }),
  )

/** What a toll is booked as, and paid with. */
async function getTollDetails() {
  const costCategory = await getTollCategory()
  const paymentType = (await getPaymentTypes()).find(type => type.showOnTravelExpenses)
  return { costCategory, paymentType }
}

/** Which lines of a stored trip stay, which are new, and which go. */
function compare(stored: LinkedLines, wanted: Contents) {
  const links: Partial<Record<LinkName, { id: number }>> = {}
  const missing: LinkName[] = []
  const replaced: Line[] = []
  for (const name of NAMES) {
    const [held, content] = [stored[name], wanted[name]]
    // A toll keeps what else was said of it, so it is changed instead.
    if (held && content && (name === 'tollCost' || isAlike(held, content)))
      links[name] = { id: held.id }
    else {
      if (held) replaced.push({ kind: KINDS[name], id: held.id })
      if (content) missing.push(name)
    }
  }
  return { links, missing, replaced }
}

/**
 * Puts a trip on a report, or changes the one that it was loaded from. New lines come first, then the
 * allowance that links them, and last goes what they replace. A save that fails leaves nothing behind.
 */
export async function saveTrip(trip: MileageState, travelExpenseId: number) {
  await settleForGood(travelExpenseId)
  const before = await readWholeReport(travelExpenseId)
  const state = getState()
  const wanted = contentsOf(trip, selectTaxFreeMileageRatesEnabled(state), getLanguage(state))
  const storedId = trip.selectedMileage?.id
  const stored = linkedLinesOf(before.mileageAllowances?.find(({ id }) => id === storedId))
  const { links, missing, replaced } = compare(stored, wanted)
  const { create, removeAll } = newLines(before)
  let isWritten: boolean | 'perhaps' = false

  const write = async (id: number) => {
    const drivingStops = wanted.drivingStops.map(stop => ({ ...stop, mileageAllowance: { id } }))
    isWritten = 'perhaps'
    try {
      // One that was just made has the rest already.
      const content = { ...(storedId && wanted.trip), drivingStops, ...links }
      await writeLine({ kind: 'mileageAllowance', id }, content)
      isWritten = true
    } catch (failure) {
      if (isRefused(failure)) isWritten = false
      throw failure
    }
  }
  const replaceOld = async (telling?: Telling) => {
    const [held, content] = [stored.tollCost, wanted.tollCost]
    if (held && content) {
      const { amountCurrencyIncVat, date } = content
      if (held.amountCurrencyIncVat !== amountCurrencyIncVat || held.date !== date)
        await writeLine({ kind: 'cost', id: held.id }, { amountCurrencyIncVat, date }, telling)
    }
    for (const line of replaced) await removeLine(line, telling)
  }

  /** After a lost answer the report itself tells how far the save has come. */
  const findOut = async (telling: Telling) => {
    const { mileageAllowances } = await readWholeReport(travelExpenseId, telling)
    const held = mileageAllowances?.find(({ id }) => id === storedId)
    return (
      !!held &&
      isAlike(held, wanted.trip) &&
      NAMES.every(name => !links[name] || links[name].id === held[name]?.id)
    )
  }
  const settle = async (telling: Telling) => {
    if (isWritten === 'perhaps') isWritten = await findOut(telling)
    if (!isWritten) return removeAll(telling)
    await replaceOld(telling)
    return true
  }

  try {
    for (const name of missing) {
      const isToll = name === 'tollCost'
      const more = isToll && { isChargeable: !!before.isChargeable, ...(await getTollDetails()) }
      links[name] = { id: await create(KINDS[name], { ...wanted[name], ...more }) }
    }
    await write(storedId || (await create('mileageAllowance', wanted.trip)))
    await replaceOld()
  } catch (failure) {
    keepUnsettled(travelExpenseId, settle)
    const settling = settleSave(travelExpenseId, QUIET)
    if (settling) await inTime(settling, LONGEST_TIDYING).catch(() => {})
    throw failure
  }
}

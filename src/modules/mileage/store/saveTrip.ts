import { ledgoraApi } from '@/api/client'
import { selectTaxFreeMileageRatesEnabled } from '@/modules/session/store/permissionsReducer'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { getPaymentTypes } from '@/modules/travels-and-expenses/store/requests'
import { inTime } from '@/platform/longestWait'
import { getState } from '@/store/handle'
import { isAlike } from './isAlike'
import type { MileageState } from './mileageSlice'
import { insist, isRefused, type Line, newLines, readReport, removeLine } from './newLines'
import { getTollCategory } from './requests'
import { contentsOf } from './tripContents'
import { keepUnsettled, settleSave, type Telling } from './unsettledSaves'

/** In milliseconds. The user waits for it after a failure. */
const LONGEST_TIDYING = 10_000

/** The user has been told already. */
const QUIET = { ignoreErrorMessage: true }

const LINKED = ['passengerSupplement', 'trailerSupplement', 'tollCost'] as const
type Links = Partial<Record<(typeof LINKED)[number], { id: number }>>

const write = ({ kind, id }: Line, data: object, telling: Telling = {}) =>
  insist(['write', kind, id, data], () =>
    ledgoraApi.put({ url: `travelExpense/${kind}`, id, data, ...telling }),
  )

/** What a toll is booked as, and paid with. */
async function getTollDetails() {
  const costCategory = await getTollCategory()
  const paymentType = (await getPaymentTypes()).find(type => type.showOnTravelExpenses)
  return { costCategory, paymentType }
}

/**
 * Puts a trip on a report, or changes the one that it was loaded from. New lines come first, then the
 * allowance that links them, and last goes what they replace. A save that fails leaves nothing behind.
 */
export async function saveTrip(trip: MileageState, travelExpenseId: number) {
  await settleSave(travelExpenseId)
  const before = await readReport(travelExpenseId)
  const { create, removeAll } = newLines(before)
  const state = getState()
  const wanted = contentsOf(trip, selectTaxFreeMileageRatesEnabled(state), getLanguage(state))
  const storedId = trip.selectedMileage?.id
  const stored = before.mileageAllowances?.find(({ id }) => id === storedId)
  const replaced: Line[] = []
  const links: Links = {}
  let isWritten: boolean | 'perhaps' = false

  const linkSupplement = async (name: 'passengerSupplement' | 'trailerSupplement') => {
    const [held, content] = [stored?.[name], wanted[name]]
    if (held && content && isAlike(held, content)) links[name] = { id: held.id }
    else {
      if (held) replaced.push({ kind: 'mileageAllowance', id: held.id })
      if (content) links[name] = { id: await create('mileageAllowance', content) }
    }
  }
  const linkToll = async () => {
    const [held, content] = [stored?.tollCost, wanted.tollCost]
    if (held && content) links.tollCost = { id: held.id }
    else if (held) replaced.push({ kind: 'cost', id: held.id })
    else if (content) {
      const { isChargeable = false } = before
      const details = await getTollDetails()
      links.tollCost = { id: await create('cost', { ...content, isChargeable, ...details }) }
    }
  }
  const writeTrip = async () => {
    const id = storedId || (await create('mileageAllowance', wanted.trip))
    const drivingStops = wanted.drivingStops.map(stop => ({ ...stop, mileageAllowance: { id } }))
    const content = { ...(storedId && wanted.trip), drivingStops, ...links }
    isWritten = 'perhaps'
    try {
      await write({ kind: 'mileageAllowance', id }, content)
      isWritten = true
    } catch (failure) {
      if (isRefused(failure)) isWritten = false
      throw failure
    }
  }
  const replaceOld = async (telling?: Telling) => {
    const [held, content] = [stored?.tollCost, wanted.tollCost]
    if (held && content) {
      const { amountCurrencyIncVat, date } = content
      if (held.amountCurrencyIncVat !== amountCurrencyIncVat || held.date !== date)
        await write({ kind: 'cost', id: held.id }, { amountCurrencyIncVat, date }, telling)
    }
    for (const line of replaced) await removeLine(line, telling)
  }

  /** After a lost answer the report itself tells how far the save has come. */
  const findOut = async (telling: Telling) => {
    const { mileageAllowances } = await readReport(travelExpenseId, telling)
    const held = mileageAllowances?.find(({ id }) => id === storedId)
    return (
      !!held &&
      isAlike(held, wanted.trip) &&
      LINKED.every(name => !links[name] || links[name].id === held[name]?.id)
    )
  }
  const settle = async (telling: Telling) => {
    if (isWritten === 'perhaps') isWritten = await findOut(telling)
    if (!isWritten) return removeAll(telling)
    await replaceOld(telling)
    return true
  }

  try {
    await linkSupplement('passengerSupplement')
    await linkToll()
    await linkSupplement('trailerSupplement')
    await writeTrip()
    await replaceOld()
  } catch (failure) {
    keepUnsettled(travelExpenseId, settle)
    const settling = settleSave(travelExpenseId, QUIET)
    if (settling) await inTime(settling, LONGEST_TIDYING).catch(() => {})
    throw failure
  }
}

import { ledgoraApi } from '@/api/client'
import { createOnce, type Notes } from '@/api/createOnce'
import { deleteOnce } from '@/api/deleteOnce'
import { get, getIfAllowed, valuesOf } from '@/api/envelope'
import { isGone } from '@/api/failures'
import { HttpStatus } from '@/api/httpStatus'
import { sendOnce } from '@/api/sendOnce'
import type { ApiEnvelope, ApiRequest, UploadFile } from '@/api/types'
import { yearsFromNow } from '@/utils/dates'
import { logger } from '@/utils/logger'
import {
  COST_CATEGORIES_FIELDS,
  CURRENCY_WITH_RATES_FIELDS,
  ORDER_FIELDS,
  PAYMENT_TYPES_FIELDS,
  PROJECT_FIELDS,
  TRAVEL_EXPENSE_ITEM_FIELDS,
  TRAVEL_EXPENSE_LIST_FIELDS,
} from './fields'
import {
  NOK,
  STATE_OPEN,
  type CostCategory,
  type CurrencyRate,
  type PaymentType,
  type ProjectOrOrderOption,
  type TravelDetails,
  type TravelExpense,
  type TravelExpenseCost,
  type TravelExpenseState,
} from './records'
import { isEditable } from './reportRules'

const REPORT = 'travelExpense'

// Reports

export async function getTravelExpenseItem(id: number, more: Partial<ApiRequest> = {}) {
  const { value } = await ledgoraApi.get<ApiEnvelope<TravelExpense>>({
    url: REPORT,
    id,
    params: { fields: TRAVEL_EXPENSE_ITEM_FIELDS },
    ...more,
  })
  return value
}

/** The report that an earlier try has made, if it still stands. */
export const findReport = async (id?: number) =>
  id ? getTravelExpenseItem(id, { successStatus: HttpStatus.NOT_FOUND }) : undefined

export type ReportListQuery = { status: TravelExpenseState; employeeId: number }

/** An employee's reports of one state and of the last year, the newest first. */
export const travelExpenseList = ({ status, employeeId }: ReportListQuery) => ({
  url: REPORT,
  params: {
    state: status,
    fields: TRAVEL_EXPENSE_LIST_FIELDS,
    employeeId: String(employeeId),
    sorting: '-date',
    departureDateFrom: yearsFromNow(-1),
  },
})

const LINES = [
  'costs',
  'mileageAllowances',
  'perDiemCompensations',
  'accommodationAllowances',
] as const

const areAlike = (names: (keyof TravelDetails)[], one?: TravelDetails, other?: TravelDetails) =>
  names.every(name => (one?.[name] || '') === (other?.[name] || ''))

/** Whether a report is still as one with these details was made: nothing has been added to it. */
export const isNew = ({ travelDetails, ...report }: TravelExpense, wanted?: TravelDetails) =>
  !travelDetails === !wanted &&
  areAlike(['destination', 'purpose', 'departureDate'], travelDetails, wanted) &&
  !report.title &&
  !report.project &&
  LINES.every(name => !report[name]?.length)

/** Of the travel that was asked for last. */
let lastDetails: TravelDetails | undefined

/** The details of the reports that were made here. One that was found after a lost answer may be older. */
const made = new Map<number, TravelDetails | undefined>()
export const isMadeHere = (id: number) => made.has(id)

/**
 * An empty report serves as well as another one, should the answer to its creation get lost. It may have
 * been for another travel.
 */
export const createReport = (employeeId: number, travelDetails?: TravelDetails) =>
  sendOnce(
    ['report', employeeId, !travelDetails],
    async () => {
      if (travelDetails) lastDetails = travelDetails
      const { value } = await ledgoraApi.post<ApiEnvelope<TravelExpense>>({
        url: REPORT,
        data: { travelDetails, employee: { id: employeeId } },
      })
      if (value) made.set(value.id, travelDetails)
      return value
    },
    async () => {
      const open = await valuesOf(
        ledgoraApi.get<ApiEnvelope<TravelExpense>>(
          travelExpenseList({ status: STATE_OPEN, employeeId }),
        ),
      )
      const found = open.find(report => isNew(report, travelDetails && lastDetails))
      // It may have been made for another form, which still needs it.
      if (found) made.delete(found.id)
      return found
    },
  )

export const createTravel = (employeeId: number) =>
  createReport(employeeId, { isCompensationFromRates: true })

export const createExpense = (employeeId: number) => createReport(employeeId)

export const putTravelExpense = (id: number, data: object) =>
  ledgoraApi.put<ApiEnvelope<TravelExpense>>({ url: REPORT, id, data })

/** For a new report whose trip has changed before it could be saved. */
export async function replaceTravelDetails(id: number, travelDetails: TravelDetails) {
  await putTravelExpense(id, { travelDetails })
  if (made.has(id)) made.set(id, travelDetails)
}

/** Whoever has turned a switch sees where it stands, also when the answer got lost. */
export function updateExpenseDetails(
  id: number,
  isChargeable: boolean,
  projectOrOrderId: number | undefined,
  costs: TravelExpenseCost[],
  title?: string,
  isIncludeAttachedReceiptsWhenReinvoicing?: boolean,
) {
  const data = {
    id,
    project: { id: projectOrOrderId },
    isChargeable,
    isIncludeAttachedReceiptsWhenReinvoicing,
    costs,
    ...(title && { title }),
  }
  return sendOnce<object>(
    ['details', data],
    () => putTravelExpense(id, data),
    async () => {
      const report = await getTravelExpenseItem(id)
      const isDone =
        Boolean(report?.isChargeable) === isChargeable &&
        report?.project?.id === projectOrOrderId &&
        (!title || report?.title === title) &&
        Boolean(report?.isIncludeAttachedReceiptsWhenReinvoicing) ===
          Boolean(isIncludeAttachedReceiptsWhenReinvoicing)
      return report && isDone ? { value: report } : undefined
    },
  )
}

export async function updateTravelDetails(
  id: number,
  travelDetails: TravelDetails,
  project: ProjectOrOrderOption | undefined,
  isChargeable: boolean,
  costs: TravelExpenseCost[],
) {
  await putTravelExpense(id, {
    id,
    travelDetails,
    project: { id: project?.id },
    isChargeable,
    costs,
  })
}

/** The service refuses to deliver a report twice, or to take it back twice. */
const moveOnce = (
  step: ':deliver' | ':undeliver',
  id: number,
  data: object | undefined,
  isDone: (report: TravelExpense) => boolean,
) =>
  sendOnce<object>(
    [step, id],
    () => ledgoraApi.put({ url: `${REPORT}/${step}`, params: { id: String(id) }, data }),
    async () => {
      const report = await getTravelExpenseItem(id)
      return report && isDone(report) ? { value: report } : undefined
    },
  )

export const deliverTravelExpenseItem = (id: number) =>
  moveOnce(':deliver', id, undefined, report => !isEditable(report))

export const undeliverTravelExpenseItem = (id: number, rejectedComment?: string) =>
  moveOnce(':undeliver', id, { rejectedComment }, isEditable)

// Deleting

export const deleteTravelExpenseItem = (id: number) =>
  deleteOnce(REPORT, id, () =>
    getTravelExpenseItem(id, { ignoreErrorMessage: true }).then(() => false, isGone),
  )

/** Takes back a report that was made for something which then failed, unless it holds anything by now. */
export async function dropNewReport(id: number) {
  const quiet = { ignoreErrorMessage: true }
  const report = await getTravelExpenseItem(id, quiet)
  if (!report) return
  const { travelDetails } = report
  const former = made.get(id) ?? (travelDetails && {})
  const isUntouched =
    isNew(report, former) &&
    areAlike(['departureFrom', 'departureTime', 'returnDate', 'returnTime'], travelDetails, former)
  if (isUntouched) await ledgoraApi.delete({ url: REPORT, id, ...quiet })
}

const LINE_LISTS = {
  cost: 'costs',
  mileageAllowance: 'mileageAllowances',
  accommodationAllowance: 'accommodationAllowances',
} as const

/** Deletes a line of a report. With a trip go its supplements and its toll. */
export const deleteLine = (kind: keyof typeof LINE_LISTS, id: number, travelExpenseId: number) =>
  deleteOnce(`${REPORT}/${kind}`, id, async () => {
    const lines = (await getTravelExpenseItem(travelExpenseId))?.[LINE_LISTS[kind]]
    return !!lines && !lines.some(line => line.id === id)
  })

/** The service keeps a report's per diem as one list: all of it goes. */
export const deletePerDiem = (travelExpenseId: number) =>
  deleteOnce(
    `${REPORT}/perDiem`,
    travelExpenseId,
    async () => (await getTravelExpenseItem(travelExpenseId))?.perDiemCompensations?.length === 0,
    () => putTravelExpense(travelExpenseId, { perDiemCompensations: [] }),
  )

// Costs

/** Turns each file into a new cost of the report, which has no amount yet. */
export const attachFiles = (travelExpenseId: number, files: UploadFile[], notes: Notes) =>
  createOnce<{ id: number }>(
    ['receipts', travelExpenseId, files.map(({ path }) => path)],
    async () => {
      const report = await getTravelExpenseItem(travelExpenseId, {
        params: { fields: 'costs(id,amountCurrencyIncVat)' },
      })
      return report?.costs?.filter(cost => !cost.amountCurrencyIncVat) ?? []
    },
    async () => {
      await ledgoraApi.post({
        url: `${REPORT}/${travelExpenseId}/attachment/list`,
        params: { createNewCost: 'true' },
        data: { multipartForm: { files } },
      })
      return { id: 0 }
    },
    notes,
  )

export async function updateCost(cost: TravelExpenseCost, vatOnForCompany: boolean) {
  const { currency, costCategory, paymentType } = cost
  if (!currency?.id) {
    const missing = new Error('Missing currency when updating T&E cost')
    logger.log.info(missing, { currencyId: currency?.id, currencyCode: currency?.code })
    if (!currency) throw missing
  }
  // Abroad there is no VAT to deduct.
  const hasVat = vatOnForCompany && currency.id === NOK.id
  const vatType = costCategory && (costCategory.vatType ?? cost.vatType)
  await ledgoraApi.put({
    url: `${REPORT}/cost`,
    id: cost.id,
    data: {
      currency: { id: currency.id },
      amountCurrencyIncVat: cost.amountCurrencyIncVat,
      rate: cost.rate ?? null,
      date: cost.date,
      ...(costCategory && { costCategory: { id: costCategory.id } }),
      ...(vatType && { vatType: { id: hasVat ? vatType.id : 0 } }),
      paymentType: { id: paymentType?.id ?? 0 },
      isChargeable: cost.isChargeable,
      comments: cost.comments,
    },
  })
}

// What the forms choose from

export const getProjects = () =>
  getIfAllowed<ProjectOrOrderOption>('project', {
    isClosed: 'false',
    fields: PROJECT_FIELDS,
    sorting: '-startDate',
    count: '5000',
  })

export type Order = { id: number; number?: number; customer?: { id: number; name?: string } }

export const getOrderList = () =>
  getIfAllowed<Order>('order', {
    orderDateFrom: yearsFromNow(-1),
    orderDateTo: yearsFromNow(1),
    isClosed: 'false',
    sorting: '-orderDate',
    fields: ORDER_FIELDS,
  })

export const getCurrencies = (date: string) =>
  valuesOf(get<CurrencyRate>('currency/rates', { date, fields: CURRENCY_WITH_RATES_FIELDS }))

export const getCostCategories = () =>
  getIfAllowed<CostCategory>(`${REPORT}/costCategory`, { fields: COST_CATEGORIES_FIELDS })

export const getPaymentTypes = () =>
  getIfAllowed<PaymentType>(`${REPORT}/paymentType`, {
    isInactive: 'false',
    fields: PAYMENT_TYPES_FIELDS,
  })

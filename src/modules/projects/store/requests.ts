import { ledgoraApi } from '@/api/client'
import { createOnce } from '@/api/createOnce'
import { deleteOnce } from '@/api/deleteOnce'
import { get, valueOf, valuesOf } from '@/api/envelope'
import { HttpStatus } from '@/api/httpStatus'
import { sendOnce } from '@/api/sendOnce'
import type { ApiEnvelope, QueryParams } from '@/api/types'
import type { OrderLine } from '@/modules/invoices/store/records'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { createWeekDays, daysAfter } from '@/modules/timesheet/dateKeys'
import type { TimesheetEntry, WeekKey, WeekRecord } from '@/modules/timesheet/store/records'
import { getState } from '@/store/handle'
import { without } from '@/store/without'
import { PROJECT_FIELDS, PROJECT_LIST_ELEMENTS_COUNT_PER_REQUEST } from './projectConstants'
import type {
  ProjectAttachment,
  ProjectDetails,
  ProjectEmployee,
  ProjectForm,
  ProjectListItem,
  ProjectUserAccess,
} from './records'

type Created = { id: number }

const PROJECT = 'project'
const ORDER_LINE = 'project/orderline'

const put = (url: string, id: number, data: object) => ledgoraApi.put({ url, id, data })

// After a lost answer, what the service holds tells whether it has heard. References are compared by
// their ids, and a member that was sent empty may be missing.

const plain = (value: unknown) =>
  (typeof value === 'object' && value !== null ? (value as Partial<Created>).id : value) ?? ''

const holds = (record: object, sent: object) =>
  Object.entries(sent).every(
    ([name, value]) =>
      value === undefined || plain((record as Record<string, unknown>)[name]) === plain(value),
  )

/** As many of the latest records as could have come since a request. */
const LATEST = { from: '0', count: '25', sorting: '-id' }

// The list

const LIST_FIELDS =
  'id, name, number, displayName, customer(name), startDate, endDate, isReadyForInvoicing'

/** Projects that are open, or only the employee's own. */
const open = (isOwn: boolean, parameter = 'employeeInProjectId') => ({
  isClosed: 'false',
  ...(isOwn && { [parameter]: String(getEmployeeId(getState())) }),
})

/** Those with these ids, in their order. Some may have been closed since. */
export async function readRecentProjects(ids: number[], isOwn: boolean) {
  const id = ids.map(each => `${each},`).join('')
  const found = await valuesOf(
    get<ProjectListItem>(PROJECT, { fields: LIST_FIELDS, id, ...open(isOwn) }),
  )
  return ids.flatMap(wanted => found.find(project => project.id === wanted) ?? [])
}

export const readProjects = (from: number, isOwn: boolean) =>
  valuesOf(
    get<ProjectListItem>(PROJECT, {
      fields: LIST_FIELDS,
      ...open(isOwn),
      from: String(from),
      count: String(PROJECT_LIST_ELEMENTS_COUNT_PER_REQUEST),
      sorting: '-number',
    }),
  )

export const searchProjects = (query: string, isOwn: boolean) =>
  valuesOf(
    get<ProjectListItem>('project/query', {
      fields: 'id, name, displayName, customer(name), startDate, endDate',
      ...open(isOwn, 'projectParticipantId'),
      query,
      count: String(PROJECT_LIST_ELEMENTS_COUNT_PER_REQUEST),
      sorting: '-number',
    }),
  )

// One project

const written = ({ name, manager, customer, startDate, endDate, description }: ProjectForm) => ({
  name,
  projectManager: { id: manager.id },
  customer: customer && { id: customer.id },
  startDate,
  endDate,
  department: manager.department && { id: manager.department.id },
  description,
})

const WRITTEN_FIELDS =
  'id, name, displayName, customer(id, name), startDate, endDate, description, projectManager(id), department(id)'

export function postProject(form: ProjectForm) {
  const data = written(form)
  return createOnce<ProjectListItem>(
    [PROJECT, data],
    async () => {
      const params = { fields: WRITTEN_FIELDS, ...open(false), ...LATEST }
      const latest = await valuesOf(get<ProjectListItem>(PROJECT, params))
      return latest.filter(project => holds(project, data))
    },
    () =>
      valueOf(
        ledgoraApi.post<ApiEnvelope<ProjectListItem>>({
          url: PROJECT,
          params: {
            fields: 'id, name, displayName, customer(name), startDate, endDate, description',
          },
          data,
        }),
      ),
  )
}

export const readProject = (id: number) =>
  valueOf(get<ProjectDetails>(PROJECT, { fields: PROJECT_FIELDS }, id))

export const readAccess = (id: number) => valueOf(get<ProjectUserAccess>('project/access', {}, id))

export function putProject(id: number, form: ProjectForm) {
  const data = written(form)
  return sendOnce<unknown>(
    [PROJECT, id, data],
    () => put(PROJECT, id, data),
    async () => {
      const stored = await valueOf(get<object>(PROJECT, { fields: WRITTEN_FIELDS }, id))
      return holds(stored, data) || undefined
    },
  )
}

/** Gives what the service holds then; nothing if it doesn't say. */
export function putReadiness(id: number, isReadyForInvoicing: boolean) {
  type Answer = ApiEnvelope<{ isReadyForInvoicing?: boolean }>
  const fields = 'isReadyForInvoicing'
  return sendOnce<Answer>(
    ['readiness', id, isReadyForInvoicing],
    () =>
      ledgoraApi.put<Answer>({
        url: PROJECT,
        id,
        params: { id: String(id), fields },
        data: { isReadyForInvoicing },
      }),
    async () => {
      const answer: Answer = await get(PROJECT, { fields }, id)
      return answer.value?.isReadyForInvoicing === isReadyForInvoicing ? answer : undefined
    },
  )
}

// Order lines

const readLines = (projectId: number, params: QueryParams) =>
  valuesOf(get<OrderLine>(ORDER_LINE, { projectId: String(projectId), ...params }))

export const readOrderLines = (projectId: number, from: number, count: number) =>
  readLines(projectId, {
    from: String(from),
    count: String(count),
    fields:
      '*, vatType(*), product(*, productUnit(nameShort), currency(id, code)), currency(id, code)',
    sorting: 'date',
  })

export function postOrderLine(projectId: number, line: OrderLine) {
  const product = line.product ? { id: line.product.id } : {}
  const data = { ...without(line, 'id'), project: { id: projectId }, product }
  const { count, description, isChargeable, date } = line
  const sent = { product, count, description, isChargeable, date }
  return createOnce<Created>(
    [ORDER_LINE, data],
    async () => {
      const fields = `id, product(id), count, description, isChargeable, date`
      const latest = await readLines(projectId, { fields, ...LATEST })
      return latest.filter(other => holds(other, sent))
    },
    () => valueOf(ledgoraApi.post<ApiEnvelope<Created>>({ url: ORDER_LINE, data })),
  )
}

/** A line that nobody pays for has no price to change. */
export function putOrderLine(projectId: number, line: OrderLine) {
  const { id, product, count, description, isChargeable } = line
  const { unitPriceExcludingVatCurrency, discount, vatType } = line
  const data = {
    product: product && { id: product.id },
    count,
    description,
    ...(isChargeable && { unitPriceExcludingVatCurrency, discount, vatType }),
  }
  return sendOnce<unknown>(
    [ORDER_LINE, id, data],
    () => put(ORDER_LINE, id, data),
    async () => {
      const lines = await readLines(projectId, { fields: '*, product(id), vatType(id)' })
      return lines.some(stored => stored.id === id && holds(stored, data)) || undefined
    },
  )
}

/** What has gone already is deleted too. */
export const deleteOrderLine = (projectId: number, id: number) =>
  deleteOnce(
    ORDER_LINE,
    id,
    async () => (await readLines(projectId, { fields: 'id' })).every(line => line.id !== id),
    () => ledgoraApi.delete({ url: ORDER_LINE, id, successStatus: HttpStatus.NOT_FOUND }),
  )

// Documents

export const readDocuments = (projectId: number) =>
  valuesOf(
    get<Omit<ProjectAttachment, 'url'>>(
      'documentArchive/project',
      { fields: 'id, mimeType, archiveDate', sorting: '-archiveDate' },
      projectId,
    ),
  )

// Hours

/** The employee's weeks, each with nothing but the hours on the project. They follow each other. */
export async function readHours(projectId: number, weeks: WeekKey[]) {
  const employeeId = String(getEmployeeId(getState()))
  const days = weeks.flatMap(createWeekDays).sort()
  return Promise.all([
    valuesOf(
      get<WeekRecord>('timesheet/week', {
        weekYear: weeks.join(','),
        employeeIds: employeeId,
        fields: 'id,completed,approved,week,year',
      }),
    ),
    valuesOf(
      get<TimesheetEntry>('timesheet/entry', {
        employeeId,
        projectId: String(projectId),
        fields:
          'id,project(id,displayName),activity(id,name),timeClocks(*),date,hours,chargeableHours,locked,comment',
        dateFrom: days[0],
        dateTo: daysAfter(days.at(-1), 1),
      }),
    ),
  ])
}

// What the forms need

export const readManagers = () =>
  valuesOf(
    get<ProjectEmployee>('employee', {
      fields: 'id, firstName, lastName, department(id)',
      assignableProjectManagers: 'true',
      includeContacts: 'true',
    }),
  )

type Settings = {
  standardReinvoicing: boolean
  allowMultipleProjectInvoiceVat: boolean
  markReadyForInvoicing: boolean
  resourcePlanning: boolean
}

export const readSettings = () =>
  valueOf(
    get<Settings>('project/settings', {
      fields:
        'standardReinvoicing, allowMultipleProjectInvoiceVat, markReadyForInvoicing, resourcePlanning',
    }),
  )

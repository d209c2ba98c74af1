import { ledgoraApi } from '@/api/client'
import { createOnce } from '@/api/createOnce'
import { get, valueOf, valuesOf } from '@/api/envelope'
import { sendOnce } from '@/api/sendOnce'
import type { ApiEnvelope, QueryParams } from '@/api/types'
import { PROJECT_LIST_ELEMENTS_COUNT_PER_REQUEST } from '@/modules/projects/store/projectConstants'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { getState } from '@/store/handle'
import {
  APPROVED,
  type ApproverCandidate,
  type DepartmentChoice,
  type NewVoucherComment,
  type ProjectChoice,
  REJECTED,
  type SupplierInvoice,
  type VoucherComment,
  WAITING,
} from './records'

const LIST_FIELDS =
  'id,amountCurrency,supplier(name),invoiceDueDate,voucher(postings(project(id,name,displayName),department(id,name)))'
const DETAILS_FIELDS =
  'id,amountCurrency,supplier,invoiceNumber,invoiceDate,invoiceDueDate,currency,voucher(id,postings(id,account(id,number,name),vatType(id,number,percentage,name),project(id,name,number,displayName,projectManager(id)),department(id,name,departmentManager(id,firstName,lastName)),description,amountGrossCurrency,currency,type)),approvalListElements(*,changes,department,project,employee)'
/** What tells whether a change has been carried out. */
const WAITING_FIELDS =
  'id,voucher(postings(id,project(id),department(id))),approvalListElements(status,employee(id))'
const PROJECT_FIELDS = 'id,name,number,projectManager(id)'

// Reading. Only what waits for the signed-in employee is listed.

const readWaiting = (params: QueryParams) =>
  valuesOf(get<SupplierInvoice>('supplierInvoice/forApproval', params))

export const readSupplierInvoices = () =>
  readWaiting({ fields: LIST_FIELDS, sorting: '-invoiceDate' })

export const countSupplierInvoices = async () => (await readWaiting({ fields: 'id' })).length

export const readSupplierInvoice = (id: number) =>
  valueOf(get<SupplierInvoice | undefined>('supplierInvoice', { fields: DETAILS_FIELDS }, id))

// Changing. After a lost answer, what still waits tells whether the service has heard.

type Change = {
  /** The last segment of the path. */
  word: ':approve' | ':reject' | ':addRecipient' | ':changeDimension'
  /** One invoice has a path of its own; several go as a list. */
  invoices: number | number[]
  params: QueryParams
  /** What makes it another wish than the one before. A comment doesn't. */
  wish?: unknown
  isDone: (waiting: SupplierInvoice[]) => boolean | Promise<boolean>
  ignoreErrorMessage?: boolean
}

const change = ({ word, invoices, params, wish, isDone, ignoreErrorMessage }: Change) =>
  sendOnce<unknown>(
    [word, invoices, wish],
    () =>
      ledgoraApi.put({
        ...(typeof invoices === 'number'
          ? { url: `supplierInvoice/${invoices}/${word}`, params }
          : { url: `supplierInvoice/${word}`, params: { invoiceIds: invoices.join(), ...params } }),
        ignoreErrorMessage,
      }),
    async () => (await isDone(await readWaiting({ fields: WAITING_FIELDS }))) || undefined,
  )

/** What waits no longer may have been decided on by a colleague, and otherwise. */
const isDecided =
  (invoices: number | number[], decision: number) => async (waiting: SupplierInvoice[]) => {
    const ids = [invoices].flat()
    if (waiting.some(({ id }) => ids.includes(id))) return false
    const me = getEmployeeId(getState())
    const decided = await Promise.all(ids.map(readSupplierInvoice))
    return decided.every(invoice =>
      invoice?.approvalListElements?.some(
        // A step can be anybody's.
        ({ status, employee }) => status === decision && (employee?.id ?? me) === me,
      ),
    )
  }

/** Its refusal is told by whoever asks: the service may want something put right first. */
export const approve = (invoices: number | number[], comment: string) =>
  change({
    word: ':approve',
    invoices,
    params: { comment },
    isDone: isDecided(invoices, APPROVED),
    ignoreErrorMessage: true,
  })

export const reject = (invoices: number | number[], comment: string) =>
  change({
    word: ':reject',
    invoices,
    params: { comment },
    isDone: isDecided(invoices, REJECTED),
  })

export const addRecipient = (invoices: number | number[], employeeId: number, comment: string) =>
  change({
    word: ':addRecipient',
    invoices,
    params: { employeeId, comment },
    wish: employeeId,
    isDone: waiting =>
      [invoices]
        .flat()
        .every(invoiceId =>
          waiting
            .find(({ id }) => id === invoiceId)
            ?.approvalListElements?.some(
              ({ status, employee }) => status === WAITING && employee?.id === employeeId,
            ),
        ),
  })

const changeDimension =
  (dimension: 'PROJECT' | 'DEPARTMENT', name: 'project' | 'department') =>
  (invoiceId: number, dimensionId: number, postingIds: number[]) =>
    change({
      word: ':changeDimension',
      invoices: invoiceId,
      params: { debitPostingIds: postingIds.join(), dimension, dimensionId },
      wish: [dimension, dimensionId, postingIds],
      // There it may wait for somebody else.
      isDone: waiting =>
        !waiting
          .find(({ id }) => id === invoiceId)
          ?.voucher.postings.some(
            posting => postingIds.includes(posting.id) && (posting[name]?.id ?? 0) !== dimensionId,
          ),
    })

/** Both take 0 for none. */
export const moveToProject = changeDimension('PROJECT', 'project')
export const moveToDepartment = changeDimension('DEPARTMENT', 'department')

// Comments

export const readVoucherComments = (voucherIds: string) =>
  valuesOf(get<VoucherComment>('voucherMessage', { voucherIds, fields: 'content,sendTime,sender' }))

export const postComment = ({ content, sendTime }: NewVoucherComment, voucherId: number) =>
  createOnce<{ id: number }>(
    // Each try has a time of its own.
    ['comment', voucherId, content],
    async () => {
      const comments = await readVoucherComments(String(voucherId))
      const me = getEmployeeId(getState())
      return comments.filter(one => one.content === content && one.sender?.id === me)
    },
    () =>
      valueOf(
        ledgoraApi.post<ApiEnvelope<{ id: number }>>({
          url: 'voucherMessage',
          data: { content, sendTime, voucherId },
        }),
      ),
  )

// What the sheets and pickers offer

export const readEmployees = () =>
  valuesOf(
    get<ApproverCandidate>('employee/searchForEmployeesAndContacts', {
      hasSystemAccess: 'true',
      fields: 'id,firstName,lastName',
      isInactive: 'false',
      excludeReadOnly: 'true',
    }),
  )

export const readProjects = (from: number, count: number) =>
  valuesOf(
    get<ProjectChoice>('project', { fields: PROJECT_FIELDS, isClosed: 'false', from, count }),
  )

export const searchProjects = (query: string) =>
  valuesOf(
    get<ProjectChoice>('project/query', {
      fields: PROJECT_FIELDS,
      isClosed: 'false',
      query,
      count: PROJECT_LIST_ELEMENTS_COUNT_PER_REQUEST,
    }),
  )

export const readDepartments = () =>
  valuesOf(get<DepartmentChoice>('department', { fields: 'id,name,departmentManager(*)' }))

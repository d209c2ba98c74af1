import { call, put, race, take } from 'typed-redux-saga'
import { onEvery, onLatest } from '@/store/watch'
import dayjs from '@/utils/dayjs'
import { logger } from '@/utils/logger'
import {
  changeDepartment,
  changeProject,
  getDepartments,
  getProjects,
  searchProjects,
} from './costSagas'
import {
  approveSupplierInvoice,
  approveSupplierInvoices,
  rejectSupplierInvoice,
  rejectSupplierInvoices,
  requestAddRecipient,
  requestAddRecipientToSupplierInvoice,
  requestEmployees,
} from './decisionSagas'
import * as requests from './requests'
import { requestSupplierInvoicesCount } from './requestSupplierInvoicesCount'
import * as actions from './voucherApprovalActions'

export function* getSupplierInvoicesToApprove() {
  try {
    const invoices = yield* call(requests.readSupplierInvoices)
    yield* put(actions.requestSupplierInvoicesToApproveDone(invoices))
    yield* put(actions.requestSupplierInvoicesCountDone(invoices.length))
    return true
  } catch {
    yield* put(actions.requestSupplierInvoicesToApproveDone())
    return false
  }
}

export function* getSupplierInvoicesToApproveCount() {
  try {
    const { count } = yield* race({
      count: call(requests.countSupplierInvoices),
      // The list has been read meanwhile, and knows better.
      isKnown: take(actions.requestSupplierInvoicesCountDone),
    })
    if (count !== undefined) yield* put(actions.requestSupplierInvoicesCountDone(count))
    return true
  } catch {
    yield* put(actions.requestSupplierInvoicesCountDone())
    return false
  }
}

export function* requestSupplierInvoice({
  payload: id,
}: ReturnType<typeof actions.requestSupplierInvoice>) {
  try {
    const invoice = yield* call(requests.readSupplierInvoice, id)
    if (invoice && !invoice.currency)
      logger.log.warning(new Error('Missing currency'), { supplierInvoiceId: id })
    yield* put(actions.requestSupplierInvoiceDone(invoice, id))
    return invoice !== undefined
  } catch {
    yield* put(actions.requestSupplierInvoiceDone(undefined, id))
    return false
  }
}

export function* requestVoucherComments({
  payload: voucherId,
}: ReturnType<typeof actions.requestVoucherComments>) {
  try {
    const comments = yield* call(requests.readVoucherComments, voucherId)
    const latestFirst = comments.sort((a, b) => dayjs(b.sendTime).diff(a.sendTime))
    yield* put(actions.requestVoucherCommentsDone(latestFirst, voucherId))
    return true
  } catch {
    yield* put(actions.requestVoucherCommentsDone(undefined, voucherId))
    return false
  }
}

export function* requestCreateComment({
  payload: { comment, voucherId },
}: ReturnType<typeof actions.requestCreateComment>) {
  yield* call(requests.postComment, comment, voucherId)
  yield* put(actions.requestVoucherComments(String(voucherId)))
}

export function* supplierInvoiceSagas() {
  // Of two reads the newer one has it right.
  yield* onLatest(actions.requestSupplierInvoicesToApprove, getSupplierInvoicesToApprove)
  yield* onEvery(actions.requestApproveSupplierInvoices, approveSupplierInvoices)
  yield* onEvery(actions.requestRejectSupplierInvoices, rejectSupplierInvoices)
  yield* onLatest(actions.requestEmployees, requestEmployees)
  yield* onEvery(actions.requestAddRecipient, requestAddRecipient)
  yield* onLatest(actions.requestSupplierInvoice, requestSupplierInvoice, ({ payload }) => payload)
  yield* onEvery(actions.requestApproveSupplierInvoice, approveSupplierInvoice)
  yield* onEvery(actions.requestRejectSupplierInvoice, rejectSupplierInvoice)
  yield* onEvery(actions.requestAddRecipientToSupplierInvoice, requestAddRecipientToSupplierInvoice)
  yield* onLatest(actions.requestVoucherComments, requestVoucherComments, ({ payload }) => payload)
  yield* onEvery(actions.requestCreateComment, requestCreateComment)
  yield* onLatest(actions.requestProjects, getProjects)
  yield* onLatest(actions.requestProjectsSearch, searchProjects)
  yield* onLatest(actions.requestDepartments, getDepartments)
  yield* onLatest(requestSupplierInvoicesCount, getSupplierInvoicesToApproveCount)
  yield* onEvery(actions.requestChangeProject, changeProject)
  yield* onEvery(actions.requestChangeDepartment, changeDepartment)
}

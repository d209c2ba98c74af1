import type { Action } from '@reduxjs/toolkit'
import { call, put, select } from 'typed-redux-saga'
import { errorAlertService } from '@/api/errorAlertService'
import { isErrorResponse, isGatewayFailure } from '@/api/failures'
import { HttpStatus } from '@/api/httpStatus'
import { processError } from '@/api/processError'
import type { ApiErrorBody } from '@/api/types'
import { TEXT, type TextEntry } from '@/i18n/texts'
import { internationalize } from '@/i18n/translate'
import { feedbackThunks } from '@/modules/profile/store/feedbackThunks'
import { selectHasVoucherApproveAccess } from '@/modules/session/store/permissionsReducer'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { alert } from '@/platform/alert'
import { dispatch } from '@/store/handle'
import * as requests from './requests'
import { requestSupplierInvoicesCount } from './requestSupplierInvoicesCount'
import * as actions from './voucherApprovalActions'

/** Tells why an approval was refused: often something has to be put right on the invoice first. */
export function showDimensionChangeValidationWarning(body: ApiErrorBody, language: string) {
  const translate = (textKey: TextEntry) => internationalize({ language, textKey })
  const { messageKey = '' } = processError(body)
  const isToBeMended = body.status === HttpStatus.UNPROCESSABLE_ENTITY
  errorAlertService.setErrorAlertVisibility(true)
  alert(
    translate(
      isToBeMended ? TEXT.VOUCHER_APPROVAL_CHANGE_DIMENSION_WARNING_HEADER : TEXT.ERROR_TITLE,
    ),
    typeof messageKey === 'string' ? messageKey : translate(messageKey),
    [
      {
        text: translate(TEXT.CONFIRMATION_MODAL_CLOSE),
        onPress: () => errorAlertService.setErrorAlertVisibility(false),
      },
    ],
    { cancelable: false },
  )
}

function* readAfterDecision() {
  yield* put(actions.requestSupplierInvoicesToApprove())
  if (!(yield* select(selectHasVoucherApproveAccess))) yield* put(requestSupplierInvoicesCount())
}

/** Before the failure is told to the sheets, which wait until the user has read of it. */
function* tellRefusal(failure: unknown) {
  // The banner has told of what got lost on the way.
  if (isErrorResponse(failure) && !isGatewayFailure(failure))
    showDimensionChangeValidationWarning(failure.data, yield* select(getLanguage))
}

// One invoice or several. The screen that shows a single one confirms its decision, and then leads to
// the list.

function* approve(
  invoices: number | number[],
  comment: string,
  done: () => Action,
  failed: () => Action,
) {
  try {
    yield* call(requests.approve, invoices, comment)
    yield* put(done())
    yield* readAfterDecision()
    void dispatch(feedbackThunks.requestFeedback())
    return true
  } catch (failure) {
    yield* tellRefusal(failure)
    yield* put(failed())
    return false
  }
}

function* reject(
  invoices: number | number[],
  comment: string,
  done: () => Action,
  failed: () => Action,
) {
  try {
    yield* call(requests.reject, invoices, comment)
    yield* put(done())
    yield* readAfterDecision()
    return true
  } catch {
    yield* put(failed())
    return false
  }
}

export const approveSupplierInvoices = ({
  payload: { invoiceIds, comment },
}: ReturnType<typeof actions.requestApproveSupplierInvoices>) =>
  approve(
    invoiceIds,
    comment,
    actions.requestApproveSupplierInvoicesDone,
    actions.requestApproveSupplierInvoicesFailed,
  )

export const rejectSupplierInvoices = ({
  payload: { invoiceIds, comment },
}: ReturnType<typeof actions.requestRejectSupplierInvoices>) =>
  reject(
    invoiceIds,
    comment,
    actions.requestRejectSupplierInvoicesDone,
    actions.requestRejectSupplierInvoicesFailed,
  )

export const approveSupplierInvoice = ({
  payload: { invoiceId, comment },
}: ReturnType<typeof actions.requestApproveSupplierInvoice>) =>
  approve(
    invoiceId,
    comment,
    actions.requestApproveSupplierInvoiceDone,
    actions.requestApproveSupplierInvoiceFailed,
  )

export const rejectSupplierInvoice = ({
  payload: { invoiceId, comment },
}: ReturnType<typeof actions.requestRejectSupplierInvoice>) =>
  reject(
    invoiceId,
    comment,
    actions.requestRejectSupplierInvoiceDone,
    actions.requestRejectSupplierInvoiceFailed,
  )

// Further approvers

export function* requestEmployees() {
  try {
    yield* put(actions.requestEmployeesDone(yield* call(requests.readEmployees)))
    return true
  } catch {
    yield* put(actions.requestEmployeesDone())
    return false
  }
}

export function* requestAddRecipient({
  payload: { invoiceIds, employeeId, comment },
}: ReturnType<typeof actions.requestAddRecipient>) {
  try {
    yield* call(requests.addRecipient, invoiceIds, employeeId, comment)
    yield* put(actions.requestAddRecipientDone())
    yield* put(actions.requestSupplierInvoicesToApprove())
    return true
  } catch {
    yield* put(actions.requestAddRecipientDone())
    return false
  }
}

export function* requestAddRecipientToSupplierInvoice({
  payload: { invoiceId, employeeId, comment },
}: ReturnType<typeof actions.requestAddRecipientToSupplierInvoice>) {
  try {
    yield* call(requests.addRecipient, invoiceId, employeeId, comment)
    yield* put(actions.requestAddRecipientToSupplierInvoiceDone())
    yield* put(actions.requestSupplierInvoice(invoiceId, true))
    return true
  } catch {
    yield* put(actions.requestAddRecipientToSupplierInvoiceDone())
    return false
  }
}

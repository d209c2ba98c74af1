import { call, put, select } from 'typed-redux-saga'
import { searchHeld } from '@/utils/searchHeld'
import { getSanitizedText } from '@/utils/texts'
import type { ProjectChoice } from './records'
import * as requests from './requests'
import * as actions from './voucherApprovalActions'
import { selectVoucherApproval } from './voucherApprovalSelectors'

/** Without a manager nobody could approve what is moved there. */
const isOffered = ({ id, name, projectManager }: ProjectChoice) =>
  Boolean(id && name && projectManager?.id)

/** A page may have nothing to offer: then it goes on, until one has, or there are no more. */
export function* getProjects({
  payload: { from, count },
}: ReturnType<typeof actions.requestProjects>) {
  try {
    const held = new Set(
      (yield* select(selectVoucherApproval)).projects.map(({ id }: ProjectChoice) => id),
    )
    for (let start = from; ; start += count) {
      const page = yield* call(requests.readProjects, start, count)
      const offered = page.filter(isOffered)
      if (page.length && offered.every(({ id }) => held.has(id))) continue
      yield* put(actions.requestProjectsDone(offered))
      return true
    }
  } catch {
    yield* put(actions.requestProjectsDone())
    return false
  }
}

/** Asks the service only for what isn't among the projects that are held. */
export function* searchProjects({
  payload: text,
}: ReturnType<typeof actions.requestProjectsSearch>) {
  try {
    const { projects } = yield* select(selectVoucherApproval)
    const held = searchHeld(projects, text, {
      names: ({ name, number }) => [name, number],
      clean: getSanitizedText,
    })
    const found = held.length ? held : yield* call(requests.searchProjects, text)
    yield* put(actions.requestProjectsSearchDone(found))
    return true
  } catch {
    yield* put(actions.requestProjectsSearchDone())
    return false
  }
}

export function* getDepartments() {
  try {
    yield* put(actions.requestDepartmentsDone(yield* call(requests.readDepartments)))
    return true
  } catch {
    yield* put(actions.requestDepartmentsDone())
    return false
  }
}

/** The list may have lost the invoice; whoever expects that has gone back to it. */
function* readAfterMove({
  invoiceId,
  isLosingAccess,
}: {
  invoiceId: number
  isLosingAccess: boolean
}) {
  if (!isLosingAccess) yield* put(actions.requestSupplierInvoice(invoiceId, true))
  yield* put(actions.requestSupplierInvoicesToApprove())
}

export function* changeProject({ payload }: ReturnType<typeof actions.requestChangeProject>) {
  const { invoiceId, projectId, postingIds } = payload
  try {
    yield* call(requests.moveToProject, invoiceId, projectId, postingIds)
    yield* put(actions.requestChangeProjectDone(invoiceId))
    yield* readAfterMove(payload)
    return true
  } catch {
    yield* put(actions.requestChangeProjectDone(invoiceId))
    return false
  }
}

export function* changeDepartment({ payload }: ReturnType<typeof actions.requestChangeDepartment>) {
  const { invoiceId, departmentId, postingIds } = payload
  try {
    yield* call(requests.moveToDepartment, invoiceId, departmentId, postingIds)
    yield* put(actions.requestChangeDepartmentDone(invoiceId))
    yield* readAfterMove(payload)
    return true
  } catch {
    yield* put(actions.requestChangeDepartmentDone(invoiceId))
    return false
  }
}

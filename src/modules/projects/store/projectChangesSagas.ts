import { all, call, put, select } from 'typed-redux-saga'
import { getFiles } from '@/modules/camera/store/imageReducer'
import { RECEPTION_PROJECT } from '@/modules/camera/store/receptionActions'
import { getReceptionUrl, sendKeptFiles } from '@/modules/camera/store/uploadFile'
import { readVatTypes } from '@/modules/invoices/store/requests'
import { isShown } from '@/navigation/isShown'
import { openTab } from '@/navigation/openTab'
import { trackClick } from '@/utils/analytics'
import { logger } from '@/utils/logger'
import { answerFor, ProjectActions } from './projectActions'
import { addressOf } from './projectDetailsSagas'
import {
  getOrderLines,
  getProjectAttachments,
  getProjectDetails,
  selectOpenProjectId,
  withOpenProject,
} from './projectSelectors'
import type { ProjectAttachment } from './records'
import * as requests from './requests'

// What the forms need

function* requestVatTypeList() {
  try {
    yield* put(ProjectActions.setVatTypeList(yield* call(readVatTypes)))
  } catch {
    yield* put(ProjectActions.setVatTypeList())
  }
}

function* requestEmployeeList() {
  try {
    yield* put(ProjectActions.setEmployeesList(yield* call(requests.readManagers)))
  } catch {
    yield* put(ProjectActions.setEmployeesList())
  }
}

function* checkProjectSettings() {
  try {
    const settings = yield* call(requests.readSettings)
    yield* put(
      ProjectActions.setProjectSettings({
        isStandardReinvoicing: settings.standardReinvoicing,
        isAllowMultipleProjectInvoiceVat: settings.allowMultipleProjectInvoiceVat,
        markReadyForInvoicing: settings.markReadyForInvoicing,
        resourcePlanning: settings.resourcePlanning,
      }),
    )
    return true
  } catch {
    yield* put(ProjectActions.setProjectSettings())
    return false
  }
}

/** Succeeds when the settings are known. */
export function* initializeProjectModule() {
  const [areSettingsRead] = yield* all([
    call(checkProjectSettings),
    call(requestVatTypeList),
    call(requestEmployeeList),
  ])
  return areSettingsRead
}

// Order lines

export function* requestAddOrderline({
  payload: { orderLine },
}: ReturnType<typeof ProjectActions.requestAddOrderLine>) {
  const done = ProjectActions.requestAddOrderLineDone
  const project = yield* select(getProjectDetails)
  if (!project) {
    yield* put(done())
    return false
  }
  try {
    const { id } = yield* call(requests.postOrderLine, project.id, orderLine)
    yield* answerFor(project.id, done({ ...orderLine, id }))
    return true
  } catch {
    yield* answerFor(project.id, done())
    return false
  } finally {
    trackClick({ label: 'new_orderline', action: 'new_orderline_done' })
  }
}

export function* requestUpdateOrderline({
  payload: line,
}: ReturnType<typeof ProjectActions.requestUpdateOrderLine>) {
  const done = ProjectActions.requestUpdateOrderLineDone
  const projectId = (yield* select(selectOpenProjectId)) ?? 0
  const held = (yield* select(getOrderLines)).find(({ id }) => id === line.id)
  try {
    yield* call(requests.putOrderLine, projectId, line)
    yield* answerFor(projectId, done({ ...held, ...line }))
    return true
  } catch {
    yield* answerFor(projectId, done())
    return false
  }
}

export function* requestDeleteOrderLine({
  payload: id,
}: ReturnType<typeof ProjectActions.requestDeleteOrderLine>) {
  const done = ProjectActions.deleteOrderLineDone
  const projectId = (yield* select(selectOpenProjectId)) ?? 0
  try {
    yield* call(requests.deleteOrderLine, projectId, id)
    yield* answerFor(projectId, done(id))
    return true
  } catch {
    yield* answerFor(projectId, done())
    return false
  }
}

// Documents

/** What has arrived joins the project, and what is missing waits in the viewer for another try. */
export function* requestAddAttachment({
  payload,
}: ReturnType<typeof ProjectActions.requestAddAttachments>) {
  const projectId = payload ?? (yield* select(selectOpenProjectId))
  const added: ProjectAttachment[] = []
  let isComplete = false
  try {
    if (!projectId) throw new Error('No project is open')
    const url = `${getReceptionUrl(RECEPTION_PROJECT)}/${projectId}`
    const sent = yield* call(() => sendKeptFiles({ type: RECEPTION_PROJECT }, url))
    isComplete = sent.isComplete
    for (const { id, mimeType } of sent.created)
      added.push({ id, mimeType, url: yield* addressOf(id) })
  } catch (failure) {
    logger.log.error(failure)
  }
  // The mark of the upload ends, whatever has become of it.
  const state = withOpenProject(yield* select(), projectId)
  const former = getProjectAttachments(state)
  yield* answerFor(projectId, ProjectActions.requestAddAttachmentsDone([...added, ...former]))
  // There may be others, which couldn't be read before.
  if (projectId && selectOpenProjectId(state) === projectId && !former.length)
    yield* answerFor(projectId, ProjectActions.requestAttachments(projectId))
  // Another app may have shared a file meanwhile, which stands there now.
  if (isComplete && isShown('ImageViewer') && !(yield* select(getFiles)).length)
    openTab('HomeTab', { screen: 'Projects', params: { screen: 'ProjectDetailsScreen' } })
  return isComplete
}

import { all, call, put, select } from 'typed-redux-saga'
import { getServerUrl } from '@/modules/session/store/sessionSelectors'
import { monthKey } from '@/modules/timesheet/dateKeys'
import { ACTIONS } from '@/modules/timesheet/store/actions'
import { readSettledWeeks, requestMonth } from '@/modules/timesheet/store/weekSagas'
import { withPage } from '@/utils/arrays'
import { mondayOfWeek } from '@/utils/dates'
import { logger } from '@/utils/logger'
import { selectHoursPeriod, weekBefore } from '../hoursPeriod'
import { answerFor, ProjectActions } from './projectActions'
import { ACCEPTED_IMAGE_TYPES, ORDERLINES_COUNT_PER_REQUEST, USER_ACCESS } from './projectConstants'
import { getProjectAttachments, withOpenProject } from './projectSelectors'
import type { ProjectUserAccess } from './records'
import * as requests from './requests'

function* requestAdditionalProjectInfo(projectId: number) {
  try {
    const details = yield* call(requests.readProject, projectId)
    yield* answerFor(projectId, ProjectActions.requestProjectInfoDone(details))
    return true
  } catch {
    yield* answerFor(projectId, ProjectActions.requestProjectInfoDone())
    return false
  }
}

function* requestUserAccess(projectId: number) {
  try {
    const access = yield* call(requests.readAccess, projectId)
    yield* answerFor(projectId, ProjectActions.setUserAccess(access))
    return access
  } catch {
    yield* answerFor(projectId, ProjectActions.setUserAccess())
    return undefined
  }
}

/** Where the service has the content of a document. */
export function* addressOf(documentId: number) {
  return `${yield* select(getServerUrl)}/v2/document/${documentId}/content`
}

export function* requestProjectAttachments({
  payload: projectId,
}: ReturnType<typeof ProjectActions.requestAttachments>) {
  try {
    const documents = yield* call(requests.readDocuments, projectId)
    const shown = documents.filter(({ mimeType }) => ACCEPTED_IMAGE_TYPES.includes(mimeType))
    const attachments = []
    for (const document of shown)
      attachments.push({ ...document, url: yield* addressOf(document.id) })
    // What was added meanwhile may have come too late for the answer.
    const added = getProjectAttachments(withOpenProject(yield* select(), projectId))
    const done = ProjectActions.requestAddAttachmentsDone(withPage(added, attachments))
    yield* answerFor(projectId, done, true)
  } catch (failure) {
    logger.log.error(failure)
    yield* answerFor(projectId, ProjectActions.requestAddAttachmentsDone(), true)
  }
}

export function* requestProjectOrderlines({
  payload: { projectId, from, count },
}: ReturnType<typeof ProjectActions.requestOrderLines>) {
  try {
    const lines = yield* call(requests.readOrderLines, projectId, from, count)
    yield* answerFor(projectId, ProjectActions.requestOrderLinesDone(lines))
    return true
  } catch {
    yield* answerFor(projectId, ProjectActions.requestOrderLinesDone())
    return false
  }
}

/** The hours are read by the page that shows them, whenever it comes to the front. */
export function* requestProjectInfo({
  payload: projectId,
}: ReturnType<typeof ProjectActions.requestProjectInfo>) {
  const isRead = yield* requestAdditionalProjectInfo(projectId)
  const access = yield* requestUserAccess(projectId)
  const isOpen = (part: keyof ProjectUserAccess) => access?.[part] !== USER_ACCESS.NONE
  const documents = ProjectActions.requestAttachments(projectId)
  const firstLines = ProjectActions.requestOrderLines(projectId, 0, ORDERLINES_COUNT_PER_REQUEST)
  yield* all([
    ...(isOpen('accessAttachments') ? [call(requestProjectAttachments, documents)] : []),
    ...(isOpen('accessOrderLines') ? [call(requestProjectOrderlines, firstLines)] : []),
  ])
  return isRead
}

function* requestWeeksForSpecificProject(projectId: number, weeks: string[]) {
  try {
    const [records, entries] = yield* readSettledWeeks(() => requests.readHours(projectId, weeks))
    yield* put(ACTIONS.requestWeeksDone(records, entries))
  } catch {
    yield* put(ACTIONS.requestWeeksDone())
  }
}

export function* requestProjectHours({
  payload: { projectId, weeks },
}: ReturnType<typeof ProjectActions.requestHours>) {
  const wanted = weeks ?? [weekBefore(yield* select(selectHoursPeriod))]
  const months = new Set(wanted.map(week => monthKey(mondayOfWeek(week))))
  yield* all([
    call(requestWeeksForSpecificProject, projectId, wanted),
    ...[...months].map(month => call(requestMonth, ACTIONS.requestMonth(month))),
  ])
  yield* answerFor(projectId, ProjectActions.requestHoursDone())
}

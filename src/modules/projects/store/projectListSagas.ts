import { all, call, delay, put, race, select, take } from 'typed-redux-saga'
import { isErrorResponse } from '@/api/failures'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { updateHistory } from '@/store/searchHistoryActions'
import { logger } from '@/utils/logger'
import { ProjectActions } from './projectActions'
import {
  getProjectHistory,
  getProjectsList,
  getProjectsListFilterOnProjectParticipant,
  getProjectsListFrom,
} from './projectSelectors'
import * as requests from './requests'

const { requestProjectsListDone, requestProjectsSearchDone } = ProjectActions

/** Reads on until a page brings something new: the recent projects stand at the top already. */
export function* requestProjectsList({
  payload: { shouldFetchProjectsHistory },
}: ReturnType<typeof ProjectActions.requestProjects>) {
  try {
    const isOwn = yield* select(getProjectsListFilterOnProjectParticipant)
    const history = (yield* select(getProjectHistory)) ?? []
    const ids = shouldFetchProjectsHistory ? history.map(({ id }) => id) : []
    const recent = ids.length ? yield* call(requests.readRecentProjects, ids, isOwn) : []
    let page, before
    do {
      before = (yield* select(getProjectsList)).length
      page = yield* call(requests.readProjects, yield* select(getProjectsListFrom), isOwn)
      yield* put(requestProjectsListDone([...recent, ...page]))
    } while (page.length && (yield* select(getProjectsList)).length === before)
    return true
  } catch (failure) {
    if (!isErrorResponse(failure)) logger.log.error(failure)
    yield* put(requestProjectsListDone())
    return false
  }
}

/** In milliseconds after the last letter. */
const TYPING = 300

function* findProjects(text: string, wait: number) {
  yield* delay(wait)
  const isOwn = yield* select(getProjectsListFilterOnProjectParticipant)
  return yield* call(requests.searchProjects, text, isOwn)
}

/** The newest text counts, also one whose matches the held list has brought. */
export function* requestProjectsSearch(
  { payload: text }: ReturnType<typeof ProjectActions.requestSearchProjects>,
  wait = TYPING,
) {
  try {
    const { found } = yield* race({
      found: call(findProjects, text, wait),
      isOvertaken: take([
        ProjectActions.requestSearchProjects,
        ProjectActions.initializeProjectsList,
        requestProjectsSearchDone,
      ]),
    })
    if (found) yield* put(requestProjectsSearchDone(found))
    return true
  } catch {
    yield* put(requestProjectsSearchDone())
    return false
  }
}

export function* initializeProjectsList({
  payload: { query },
}: ReturnType<typeof ProjectActions.initializeProjectsList>) {
  const outcomes = yield* all([
    call(requestProjectsList, ProjectActions.requestProjects(true)),
    ...(query ? [call(requestProjectsSearch, ProjectActions.requestSearchProjects(query), 0)] : []),
  ])
  return outcomes.every(Boolean)
}

export function* requestCreateProject({
  payload,
}: ReturnType<typeof ProjectActions.requestCreateProject>) {
  try {
    const project = yield* call(requests.postProject, payload)
    yield* put(ProjectActions.requestCreateProjectDone(project))
    const employeeId = yield* select(getEmployeeId)
    if (employeeId) yield* put(updateHistory(project, 'projects', employeeId))
    return true
  } catch {
    yield* put(ProjectActions.requestCreateProjectDone())
    return false
  }
}

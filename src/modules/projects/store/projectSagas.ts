import { ACTIONS } from '@/modules/timesheet/store/actions'
import { until } from '@/store/until'
import { onEvery, onLatest, onLeading } from '@/store/watch'
import { ProjectActions } from './projectActions'
import {
  initializeProjectModule,
  requestAddAttachment,
  requestAddOrderline,
  requestDeleteOrderLine,
  requestUpdateOrderline,
} from './projectChangesSagas'
import {
  requestProjectAttachments,
  requestProjectHours,
  requestProjectInfo,
  requestProjectOrderlines,
} from './projectDetailsSagas'
import {
  initializeProjectsList,
  requestCreateProject,
  requestProjectsList,
  requestProjectsSearch,
} from './projectListSagas'

export function* projectSagas() {
  const actions = ProjectActions
  yield* onLatest(actions.initializeProjectModule, initializeProjectModule)
  yield* onLatest(actions.initializeProjectsList, initializeProjectsList)
  // A list that begins anew doesn't mix with a page of the former one.
  yield* onLeading(
    actions.requestProjects,
    until(actions.initializeProjectsList, requestProjectsList),
  )
  yield* onLatest(actions.requestSearchProjects, requestProjectsSearch)
  yield* onLatest(actions.requestProjectInfo, requestProjectInfo, ({ payload }) => payload)
  yield* onLeading(
    actions.requestOrderLines,
    until(actions.requestProjectInfo, requestProjectOrderlines),
  )
  yield* onEvery(actions.requestAddOrderLine, requestAddOrderline)
  yield* onEvery(actions.requestDeleteOrderLine, requestDeleteOrderLine)
  yield* onEvery(actions.requestUpdateOrderLine, requestUpdateOrderline)
  yield* onEvery(actions.requestCreateProject, requestCreateProject)
  yield* onEvery(actions.requestAttachments, requestProjectAttachments)
  yield* onLeading(actions.requestAddAttachments, requestAddAttachment)
  // The page that shows the hours empties their state when it loses the focus.
  yield* onLatest(actions.requestHours, until(ACTIONS.resetTimesheet, requestProjectHours))
}

import { type Action, createAction } from '@reduxjs/toolkit'
import { put } from 'typed-redux-saga'
import type { OrderLine, VatType } from '@/modules/invoices/store/records'
import type { WeekKey } from '@/modules/timesheet/store/records'
import * as types from './actionTypes'
import type {
  ProjectAttachment,
  ProjectDetails,
  ProjectEmployee,
  ProjectForm,
  ProjectListItem,
  ProjectSettings,
  ProjectUserAccess,
} from './records'

/**
 * Everything that can be asked of the projects. A done action without a payload reports a failure,
 * unless the action never has one.
 */
export const ProjectActions = {
  /** Reads what the forms offer, and the company's project settings. */
  initializeProjectModule: createAction(types.INITIALIZE_PROJECT_MODULE),
  setVatTypeList: createAction<VatType[] | undefined>(types.SET_VAT_TYPE_LIST),
  setEmployeesList: createAction<ProjectEmployee[] | undefined>(types.SET_EMPLOYEES),
  setProjectSettings: createAction<ProjectSettings | undefined>(types.SET_PROJECT_SETTTINGS),

  /** Begins the list anew, with a query also the search in it. */
  initializeProjectsList: createAction(
    types.INITIALIZE_PROJECTS_LIST,
    (filterOnProjectParticipant = false, query = '') => ({
      payload: { filterOnProjectParticipant, query },
    }),
  ),
  /** Reads the next page. */
  requestProjects: createAction(
    types.REQUEST_PROJECTS_LIST,
    (shouldFetchProjectsHistory = false) => ({ payload: { shouldFetchProjectsHistory } }),
  ),
  requestProjectsListDone: createAction<ProjectListItem[] | undefined>(
    types.REQUEST_PROJECTS_LIST_DONE,
  ),
  setProjectsOrder: createAction<ProjectListItem[] | undefined>(types.SET_PROJECTS_ORDER),
  requestSearchProjects: createAction<string>(types.REQUEST_PROJECTS_SEARCH),
  requestProjectsSearchDone: createAction<ProjectListItem[] | undefined>(
    types.REQUEST_PROJECTS_SEARCH_DONE,
  ),
  requestCreateProject: createAction<ProjectForm>(types.REQUEST_CREATE_PROJECT),
  requestCreateProjectDone: createAction<ProjectListItem | undefined>(
    types.REQUEST_CREATE_PROJECT_DONE,
  ),

  /** The page of this project is in front again. */
  returnToProject: createAction<number>(types.RETURN_TO_PROJECT),
  /** Opens a project. */
  requestProjectInfo: createAction<number>(types.REQUEST_PROJECT_INFO),
  requestProjectInfoDone: createAction<ProjectDetails | undefined>(types.REQUEST_PROJECT_INFO_DONE),
  setUserAccess: createAction<ProjectUserAccess | undefined>(types.SET_USER_ACCESS),

  requestOrderLines: createAction(
    types.REQUEST_ORDERLINES,
    (projectId: number, from: number, count: number) => ({ payload: { from, count, projectId } }),
  ),
  requestOrderLinesDone: createAction<OrderLine[] | undefined>(types.REQUEST_ORDERLINES_DONE),
  requestAddOrderLine: createAction(
    types.REQUEST_ADD_ORDERLINE,
    (orderLine: OrderLine, isChargeable: boolean) => ({ payload: { orderLine, isChargeable } }),
  ),
  requestAddOrderLineDone: createAction<OrderLine | undefined>(types.REQUEST_ADD_ORDERLINE_DONE),
  requestDeleteOrderLine: createAction<number>(types.REQUEST_DELETE_ORDERLINE),
  deleteOrderLineDone: createAction<number | undefined>(types.REQUEST_DELETE_ORDERLINE_DONE),
  requestUpdateOrderLine: createAction<OrderLine>(types.REQUEST_UPDATE_ORDERLINE),
  requestUpdateOrderLineDone: createAction<OrderLine | undefined>(
    types.REQUEST_UPDATE_ORDERLINE_DONE,
  ),
  /** Flips whether new order lines begin as free text. */
  toggleIsUsingFreeText: createAction(types.TOGGLE_IS_USING_FREE_TEXT),

  /** Reads the user's hours on a project: of these weeks, or of the one before those that are held. */
  requestHours: createAction<{ projectId: number; weeks?: WeekKey[] }>(types.REQUEST_HOURS),
  requestHoursDone: createAction(types.REQUEST_HOURS_DONE),

  requestAttachments: createAction<number>(types.REQUEST_ATTACHMENTS),
  /** Adds the files that the camera has brought to a project; without an id, to the open one. */
  requestAddAttachments: createAction(types.REQUEST_ADD_ATTACHMENT, (projectId?: number) => ({
    payload: projectId,
    meta: { projectId },
  })),
  requestAddAttachmentsDone: createAction<ProjectAttachment[] | undefined>(
    types.REQUEST_ADD_ATTACHMENT_DONE,
  ),
}

/** Without an id an action is about the open project. With `isRead` it ends a read, and no upload. */
export type AboutProject = { projectId?: number; isRead?: boolean }

/** Says for which project an answer has come: another one may be open by now. */
export const answerFor = (projectId: number | undefined, action: Action, isRead?: boolean) =>
  put({ ...action, meta: { projectId, isRead } satisfies AboutProject })

import { createSlice } from '@reduxjs/toolkit'
import { persisted } from '@/store/persisted'
import { ProjectActions } from './projectActions'
import { LOADING_STATE, USER_ACCESS, type LoadingState, type UserAccess } from './projectConstants'

type Identified = { id: number }

export type ProjectListItem = {
  id: number
  name: string
  number?: number
  displayName: string
  customer?: { name: string }
  startDate?: string
  endDate?: string
  isReadyForInvoicing?: boolean
}

export type ProjectsState = {
  projectsList: {
    values: ProjectListItem[]
    searchResult: ProjectListItem[]
    loading: LoadingState
    /** Where the next page begins. */
    from: number
    filterOnProjectParticipant: boolean
  }
  /** The open project. */
  project: {
    details?: Identified
    detailsLoadingState: LoadingState
    orderLines: Identified[]
    orderLinesLoadingState: LoadingState
    allOrderLinesHaveBeenFetched: boolean
    hoursLoadingState: LoadingState
    attachments: Identified[]
    attachmentsLoadingState: LoadingState
    userAccess: {
      accessAttachments: UserAccess
      accessOrderLines: UserAccess
      accessControlForms: UserAccess
      accessHours: UserAccess
    }
    userAccessLoadingState: LoadingState
  }
  employees: Identified[]
  vatType: Identified[]
  settings: {
    isStandardReinvoicing: boolean
    isAllowMultipleProjectInvoiceVat: boolean
    markReadyForInvoicing: boolean
    resourcePlanning: boolean
  }
  /** New order lines begin as free text instead of a product. */
  isUsingFreeText: boolean
}

export const INITIAL_STATE: ProjectsState = {
  projectsList: {
    values: [],
    searchResult: [],
    loading: LOADING_STATE.DORMANT,
    from: 0,
    filterOnProjectParticipant: false,
  },
  project: {
    detailsLoadingState: LOADING_STATE.DORMANT,
    orderLines: [],
    orderLinesLoadingState: LOADING_STATE.DORMANT,
    allOrderLinesHaveBeenFetched: false,
    hoursLoadingState: LOADING_STATE.DORMANT,
    attachments: [],
    attachmentsLoadingState: LOADING_STATE.DORMANT,
    userAccess: {
      accessAttachments: USER_ACCESS.NONE,
      accessOrderLines: USER_ACCESS.NONE,
      accessControlForms: USER_ACCESS.NONE,
      accessHours: USER_ACCESS.NONE,
    },
    userAccessLoadingState: LOADING_STATE.DORMANT,
  },
  employees: [],
  vatType: [],
  settings: {
    isStandardReinvoicing: false,
    isAllowMultipleProjectInvoiceVat: false,
    markReadyForInvoicing: false,
    resourcePlanning: false,
  },
  isUsingFreeText: false,
}

const { reducer } = createSlice({
  name: 'projects',
  initialState: INITIAL_STATE,
  reducers: {},
  extraReducers: builder =>
    builder.addCase(ProjectActions.toggleIsUsingFreeText, state => {
      state.isUsingFreeText = !state.isUsingFreeText
    }),
})

export default persisted({ key: 'projects', whitelist: ['isUsingFreeText'] }, reducer)

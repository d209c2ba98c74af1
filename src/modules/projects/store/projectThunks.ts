import { createAppAsyncThunk } from '@/store/createAppAsyncThunk'
import { UPDATE_IS_READY_FOR_INVOICING, UPDATE_PROJECT } from './actionTypes'
import { ProjectActions } from './projectActions'
import { selectOpenProjectId } from './projectSelectors'
import type { ProjectForm } from './records'
import { putProject, putReadiness } from './requests'

/** The open project is read again in full: the service works out more of it than was sent. */
const updateProject = createAppAsyncThunk(
  UPDATE_PROJECT,
  async ({ id, data }: { id: number; data: ProjectForm }, { dispatch, getState }) => {
    await putProject(id, data)
    if (selectOpenProjectId(getState()) === id) dispatch(ProjectActions.requestProjectInfo(id))
  },
)

/** Never rejects: after a failure the mark stands as it was. */
const updateIsReadyForInvoicing = createAppAsyncThunk(
  UPDATE_IS_READY_FOR_INVOICING,
  async ({ isReadyForInvoicing, id }: { isReadyForInvoicing: boolean; id: number }) => {
    const former = { isReadyForInvoicing: !isReadyForInvoicing, id }
    try {
      const { value } = await putReadiness(id, isReadyForInvoicing)
      return { ...former, ...value, id }
    } catch {
      return former
    }
  },
)

export const projectThunks = { updateProject, updateIsReadyForInvoicing }

import { LOADING_STATE } from '@/modules/projects/store/projectConstants'
import { selectIsAttachmentUploading } from '@/modules/travels-and-expenses/store/travelsAndExpensesSelectors'
import type { RootState } from '@/store/rootReducer'
import { getIsUploadingFile } from './imageReducer'
import { selectIsUploadingToReception } from './receptionReducer'

/** Whether the kept files are on their way, wherever they go. */
export const selectIsUploading = (state: RootState): boolean =>
  selectIsUploadingToReception(state) ||
  getIsUploadingFile(state) ||
  selectIsAttachmentUploading(state) ||
  state.projects.project.attachmentsLoadingState === LOADING_STATE.MUTATING

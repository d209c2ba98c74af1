import { LOADING_STATE } from '@/modules/projects/store/projectConstants'
import { selectIsAttachmentUploading } from '@/modules/travels-and-expenses/store/travelsAndExpensesSelectors'
import { useAppSelector } from '@/store/hooks'
import { getIsUploadingFile } from '../store/imageReducer'
import { selectIsUploadingToReception } from '../store/receptionReducer'

/** Whether the kept files are on their way, wherever they go. */
export function useIsUploading(): boolean {
  const isInReception = useAppSelector(selectIsUploadingToReception)
  const isProfilePicture = useAppSelector(getIsUploadingFile)
  const isInReport = useAppSelector(selectIsAttachmentUploading)
  const isInProject = useAppSelector(
    ({ projects }) => projects.project.attachmentsLoadingState === LOADING_STATE.MUTATING,
  )
  return isInReception || isProfilePicture || isInReport || isInProject
}

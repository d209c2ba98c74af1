import { useReopening } from '@/navigation/reopening'
import { useAppDispatch } from '@/store/hooks'
import { ProjectActions } from '../store/projectActions'
import { selectOpenProjectId } from '../store/projectSelectors'
import { EmptyState } from './EmptyState'
import { useProject } from './useProject'

/**
 * In the place of a project that couldn't be read. Once the network is back, it is asked for again, and its
 * sections with it.
 */
export function UnreadProject() {
  const dispatch = useAppDispatch()
  const id = useProject(selectOpenProjectId)
  useReopening(() => {
    if (id) dispatch(ProjectActions.requestProjectInfo(id))
  }, true)
  return <EmptyState textKey="FAILED_REQUEST_RE_ENTER_MESSAGE" />
}

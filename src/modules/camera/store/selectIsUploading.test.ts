import { ProjectActions } from '@/modules/projects/store/projectActions'
import { createTestStore } from '@/testing/testStore'
import { selectIsUploading } from './selectIsUploading'

test('photos on their way to a project are so while another one is open above it', () => {
  const { dispatch, getState } = createTestStore()
  dispatch(ProjectActions.requestProjectInfo(1))
  dispatch(ProjectActions.requestAddAttachments(1))
  dispatch(ProjectActions.requestProjectInfo(2))
  expect(selectIsUploading(getState())).toBe(true)
  dispatch({ ...ProjectActions.requestAddAttachmentsDone([]), meta: { projectId: 1 } })
  expect(selectIsUploading(getState())).toBe(false)
})

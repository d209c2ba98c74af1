import { Header, useThemedColors } from '@ldg/loomwright-shared'
import { useIsFocused } from '@react-navigation/native'
import { useLayoutEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { FallbackLoader } from '@/components/media/FallbackLoader'
import { openProjectInWeb } from '@/modules/invoices/openProjectInWeb'
import {
  selectHasCreateProjectRole,
  selectIsReadOnly,
} from '@/modules/session/store/permissionsReducer'
import { getCompanyId } from '@/modules/session/store/sessionSelectors'
import { getState } from '@/store/handle'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { CreateOrUpdateProjectModal } from '../components/CreateOrUpdateProjectModal'
import { ProjectContext, useProject } from '../components/useProject'
import { WebLink } from '../components/WebLink'
import { ProjectActions } from '../store/projectActions'
import { LOADING_STATE } from '../store/projectConstants'
import {
  getProjectDetails,
  getProjectDetailsLoadingState,
  selectOpenProjectId,
} from '../store/projectSelectors'
import { projectThunks } from '../store/projectThunks'
import { OpenProject } from './OpenProject'

/** The project that was opened last when this page was. It stays with it. */
export function ProjectDetailsScreen() {
  const dispatch = useAppDispatch()
  const [id] = useState(() => selectOpenProjectId(getState()))
  const isFocused = useIsFocused()
  useLayoutEffect(() => {
    if (isFocused && id) dispatch(ProjectActions.returnToProject(id))
  }, [dispatch, isFocused, id])
  return (
    <ProjectContext value={id}>
      <ProjectDetails />
    </ProjectContext>
  )
}

/** A project: whom to call, where to drive, and what has been done. */
function ProjectDetails() {
  const dispatch = useAppDispatch()
  const { background } = useThemedColors()
  const project = useProject(getProjectDetails)
  const isLoading = useProject(getProjectDetailsLoadingState) === LOADING_STATE.FETCHING
  const companyId = useAppSelector(getCompanyId)
  const mayEdit = useAppSelector(selectHasCreateProjectRole)
  const isReadOnly = useAppSelector(selectIsReadOnly)
  const [isFormOpen, setFormOpen] = useState(false)
  const [isOpeningWeb, setOpeningWeb] = useState(false)

  const openWeb = async () => {
    if (!project || !companyId) return
    setOpeningWeb(true)
    await openProjectInWeb(project.id, companyId)
    setOpeningWeb(false)
  }

  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <Header
        title={project?.number}
        rightComponent={
          <WebLink
            textKey="MENU_ITEM_GO_TO_WEB"
            isOpening={isOpeningWeb}
            onPress={() => void openWeb()}
          />
        }
      />
      {isLoading ? (
        <FallbackLoader />
      ) : (
        <OpenProject onEdit={mayEdit && !isReadOnly ? () => setFormOpen(true) : undefined} />
      )}
      <CreateOrUpdateProjectModal
        isVisible={isFormOpen}
        titleKey="SAVE_PROJECT"
        saveButtonKey="BUTTON_SAVE"
        defaultValues={{ ...project, manager: project?.projectManager }}
        onClose={() => setFormOpen(false)}
        onSave={async data => {
          if (!project) return false
          await dispatch(projectThunks.updateProject({ id: project.id, data })).unwrap()
        }}
      />
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1 } })

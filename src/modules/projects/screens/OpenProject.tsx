import { useState } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { FallbackLoader } from '@/components/media/FallbackLoader'
import { AttachmentBottomHalfModal } from '@/modules/invoices/components/AttachmentBottomHalfModal'
import { OrderLineModal } from '@/modules/invoices/components/OrderLineModal'
import {
  selectHasTimesheetModuleAccess,
  selectIsReadOnly,
} from '@/modules/session/store/permissionsReducer'
import { getCompanyId } from '@/modules/session/store/sessionSelectors'
import { EditEntryModal } from '@/modules/timesheet/components/EditEntryModal'
import { openTab } from '@/navigation/openTab'
import { useAppSelector } from '@/store/hooks'
import { Attachments } from '../components/Attachments'
import { CollapsibleRow } from '../components/CollapsibleRow'
import { Hours } from '../components/Hours'
import { NoAccess } from '../components/NoAccess'
import { OrderLines } from '../components/OrderLines'
import { ProjectDetailsActionButton } from '../components/ProjectDetailsActionButton'
import { ProjectInfoCard } from '../components/ProjectInfoCard'
import { ProjectReadyForInvoicing } from '../components/ProjectReadyForInvoicing'
import { UnreadProject } from '../components/UnreadProject'
import { useProject } from '../components/useProject'
import { openControlSchemas } from '../openControlSchemas'
import { LOADING_STATE, USER_ACCESS } from '../store/projectConstants'
import {
  getProjectAttachments,
  getProjectDetails,
  getUserAccess,
  getUserAccessLoadingState,
} from '../store/projectSelectors'
import type { ProjectAttachment } from '../store/records'
import { useOrderLines } from './useOrderLines'
import { useProjectHours } from './useProjectHours'

type OpenProjectProps = {
  /** For those who may change the project. */
  onEdit?: () => void
}

/** What is known of the open project, and what the user may see of its work and add to it. */
export function OpenProject({ onEdit }: OpenProjectProps) {
  const project = useProject(getProjectDetails)
  const companyId = useAppSelector(getCompanyId)
  const access = useProject(getUserAccess)
  const accessState = useProject(getUserAccessLoadingState)
  const hasTimesheet = useAppSelector(selectHasTimesheetModuleAccess)
  const isReadOnly = useAppSelector(selectIsReadOnly)
  const lines = useOrderLines()
  const edited = lines.editor.line
  const hours = useProjectHours()
  const attachments = useProject(getProjectAttachments)
  const [viewed, setViewed] = useState<Pick<ProjectAttachment, 'url' | 'mimeType'>>()
  const [isOpeningForms, setOpeningForms] = useState(false)

  const rights = Object.values(access)
  const isAccessLoading = accessState === LOADING_STATE.FETCHING
  const mayWrite = rights.includes(USER_ACCESS.WRITE) && !isReadOnly

  const openForms = async () => {
    if (!project || !companyId) return
    setOpeningForms(true)
    await openControlSchemas(project.id, companyId)
    setOpeningForms(false)
  }

  return (
    <>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        {project && <ProjectInfoCard project={project} onEditPress={onEdit} />}
        {!!project?.description && (
          <CollapsibleRow titleKey="DESCRIPTION" text={project.description} />
        )}
        <ProjectReadyForInvoicing />
        {isAccessLoading ? (
          <FallbackLoader />
        ) : (
          (!project || accessState === LOADING_STATE.FAILED) && <UnreadProject />
        )}
        {accessState === LOADING_STATE.COMPLETED &&
          rights.every(right => right === USER_ACCESS.NONE) && <NoAccess />}
        {access.accessOrderLines !== USER_ACCESS.NONE && (
          <OrderLines
            data={lines.values}
            isInternal={project?.isInternal}
            isOpening={lines.isWaiting}
            onPress={lines.open}
            onDelete={line => void lines.remove(line)}
            loadMoreOrderlines={lines.showMore}
          />
        )}
        {hasTimesheet && access.accessHours !== USER_ACCESS.NONE && (
          <Hours
            data={hours.rows}
            onPress={hours.open}
            onDelete={hours.remove}
            loadMoreHours={hours.readPrevious}
            onRetry={hours.read}
          />
        )}
        {access.accessAttachments !== USER_ACCESS.NONE && (
          <Attachments
            attachments={attachments}
            onAttachmentPress={({ url, mimeType }) => setViewed({ url, mimeType })}
          />
        )}
      </ScrollView>
      {project && mayWrite && (
        <ProjectDetailsActionButton
          isOpenControlSchemasLoading={isOpeningForms}
          onAddOrderlines={() => void lines.openNew()}
          onAddHours={hours.open}
          onAddAttachment={() =>
            openTab('CameraTab', {
              screen: 'Camera',
              params: { triggeredFrom: 'PROJECT', projectId: project.id },
            })
          }
          onOpenControlSchemas={() => void openForms()}
        />
      )}
      {access.accessOrderLines !== USER_ACCESS.NONE && (
        <OrderLineModal
          isVisible={lines.editor.isOpen}
          editing={edited}
          currency={edited ? (edited.product?.currency ?? edited.currency) : project?.currency}
          isProject
          projectOrOrderId={project?.id}
          isProjectChargeable={lines.isProjectChargeable}
          isReadOnly={isReadOnly}
          defaultVat={project?.vatType}
          onClose={lines.close}
          onSave={lines.save}
          onDelete={lines.remove}
        />
      )}
      <EditEntryModal
        isVisible={hours.entry.isOpen}
        isFromProjectModule
        editing={hours.entry.row}
        currentDate={hours.entry.row?.date}
        onClose={hours.close}
      />
      <AttachmentBottomHalfModal
        attachment={viewed}
        isVisible={!!viewed}
        onClose={() => setViewed(undefined)}
      />
    </>
  )
}

const styles = StyleSheet.create({
  // The last row can be scrolled clear of the floating button.
  content: { flexGrow: 1, paddingBottom: 100 },
})

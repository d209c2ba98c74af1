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
import type { TimesheetGridItem } from '@/modules/timesheet/entryPlacement'
import { ACTIONS } from '@/modules/timesheet/store/actions'
import { openTab } from '@/navigation/openTab'
import { getState } from '@/store/handle'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { runAction } from '@/store/watch'
import { Attachments } from '../components/Attachments'
import { CollapsibleRow } from '../components/CollapsibleRow'
import { EmptyState } from '../components/EmptyState'
import { Hours } from '../components/Hours'
import { NoAccess } from '../components/NoAccess'
import { OrderLines } from '../components/OrderLines'
import { ProjectDetailsActionButton } from '../components/ProjectDetailsActionButton'
import { ProjectInfoCard } from '../components/ProjectInfoCard'
import { ProjectReadyForInvoicing } from '../components/ProjectReadyForInvoicing'
import { openControlSchemas } from '../openControlSchemas'
import { ProjectActions } from '../store/projectActions'
import { LOADING_STATE, ORDERLINES_COUNT_PER_REQUEST, USER_ACCESS } from '../store/projectConstants'
import {
  getOrderLines,
  getProjectAttachments,
  getProjectDetails,
  getUserAccess,
  getUserAccessLoadingState,
  selectOrderLinesFrom,
} from '../store/projectSelectors'
import type { ProjectAttachment } from '../store/records'
import { useOrderLineEditor } from './useOrderLineEditor'
import { useProjectHours } from './useProjectHours'

type OpenProjectProps = {
  /** For those who may change the project. */
  onEdit?: () => void
}

/** What is known of the open project, and what the user may see of its work and add to it. */
export function OpenProject({ onEdit }: OpenProjectProps) {
  const dispatch = useAppDispatch()
  const project = useAppSelector(getProjectDetails)
  const companyId = useAppSelector(getCompanyId)
  const access = useAppSelector(getUserAccess)
  const accessState = useAppSelector(getUserAccessLoadingState)
  const hasTimesheet = useAppSelector(selectHasTimesheetModuleAccess)
  const isReadOnly = useAppSelector(selectIsReadOnly)
  const lines = useAppSelector(getOrderLines)
  const editor = useOrderLineEditor()
  const hours = useProjectHours()
  const [entry, setEntry] = useState<{ isOpen: boolean; row?: TimesheetGridItem }>({
    isOpen: false,
  })
  const attachments = useAppSelector(getProjectAttachments)
  const [viewed, setViewed] = useState<Pick<ProjectAttachment, 'url' | 'mimeType'>>()
  const [isOpeningForms, setOpeningForms] = useState(false)

  const rights = Object.values(access)
  const isAccessLoading = accessState === LOADING_STATE.FETCHING
  const mayWrite = rights.includes(USER_ACCESS.WRITE) && !isReadOnly

  const removeLine = ({ id }: { id: number }) =>
    runAction(ProjectActions.requestDeleteOrderLine(id))
  const showMoreLines = () => {
    if (!project) return
    const from = selectOrderLinesFrom(getState())
    dispatch(ProjectActions.requestOrderLines(project.id, from, ORDERLINES_COUNT_PER_REQUEST))
  }
  const openForms = async () => {
    if (!project || !companyId) return
    setOpeningForms(true)
    await openControlSchemas(project.id, companyId)
    setOpeningForms(false)
  }

  return (
    <>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        {project ? (
          <ProjectInfoCard project={project} onEditPress={onEdit} />
        ) : (
          <EmptyState textKey="FAILED_REQUEST_RE_ENTER_MESSAGE" />
        )}
        {!!project?.description && (
          <CollapsibleRow titleKey="DESCRIPTION" text={project.description} />
        )}
        <ProjectReadyForInvoicing />
        {isAccessLoading && <FallbackLoader />}
        {project && accessState === LOADING_STATE.FAILED && (
          <EmptyState textKey="FAILED_REQUEST_RE_ENTER_MESSAGE" />
        )}
        {accessState === LOADING_STATE.COMPLETED &&
          rights.every(right => right === USER_ACCESS.NONE) && <NoAccess />}
        {access.accessOrderLines !== USER_ACCESS.NONE && (
          <OrderLines
            data={lines}
            isInternal={project?.isInternal}
            isOpening={editor.isWaiting}
            onPress={editor.open}
            onDelete={line => void removeLine(line)}
            loadMoreOrderlines={showMoreLines}
          />
        )}
        {hasTimesheet && access.accessHours !== USER_ACCESS.NONE && (
          <Hours
            data={hours.rows}
            onPress={row => setEntry({ isOpen: true, row })}
            onDelete={({ id, timesheetEntryId, date }) =>
              dispatch(ACTIONS.deleteEntry({ id, timesheetEntryId, date }))
            }
            loadMoreHours={hours.readPrevious}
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
          onAddOrderlines={() => void editor.openNew()}
          onAddHours={() => setEntry({ isOpen: true })}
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
          isVisible={editor.isOpen}
          editing={editor.line}
          currency={
            editor.line
              ? (editor.line.product?.currency ?? editor.line.currency)
              : project?.currency
          }
          isProject
          projectOrOrderId={project?.id}
          isProjectChargeable={editor.isProjectChargeable}
          isReadOnly={isReadOnly}
          defaultVat={project?.vatType}
          onClose={editor.close}
          onSave={editor.save}
          onDelete={removeLine}
        />
      )}
      <EditEntryModal
        isVisible={entry.isOpen}
        isFromProjectModule
        editing={entry.row}
        currentDate={entry.row?.date}
        onClose={() => setEntry({ isOpen: false })}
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

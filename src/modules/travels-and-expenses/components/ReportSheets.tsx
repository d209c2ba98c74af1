import { useOnceGone } from '@/components/hooks/useOnceGone'
import { useServiceDocument } from '@/components/hooks/useServiceDocument'
import { AttachmentModal } from '@/components/modals/AttachmentModal'
import { useActOnce } from '@/design-system/useActOnce'
import { TEXT } from '@/i18n/texts'
import { useAppDispatch } from '@/store/hooks'
import type { TravelExpense } from '../store/records'
import { travelsAndExpensesThunks } from '../store/travelsAndExpensesThunks'
import { AddMenu, type AddMenuEntry } from './AddMenu'
import { EditMenu } from './EditMenu'
import { EditTitleModal } from './EditTitleModal'
import { useEditModalOptions } from './useEditModalOptions'
import { useIsReadOnly } from './useIsReadOnly'
import { useLeaveReport } from './useLeaveReport'

export type ReportSheet = 'add' | 'edit' | 'title' | 'attachments'

type ReportSheetsProps = {
  report: TravelExpense
  title: string
  onSaveTitle: (title: string) => Promise<boolean>
  addEntries: AddMenuEntry[]
  /** The one that is open. */
  sheet?: ReportSheet
  onOpen: (sheet?: ReportSheet) => void
}

/** What opens above a report: its two menus, its title's editor and its receipts. */
export function ReportSheets({
  report,
  title,
  onSaveTitle,
  addEntries,
  sheet,
  onOpen,
}: ReportSheetsProps) {
  const dispatch = useAppDispatch()
  const leave = useLeaveReport(report.id)
  const attachments = useServiceDocument(`travelExpense/${report.id}/attachment`)
  const [later, handleHidden] = useOnceGone()
  const close = () => onOpen()
  const leadTo = (following: ReportSheet) => () => {
    later(() => onOpen(following))
    close()
  }

  const reopen = useActOnce(async () => {
    close()
    await dispatch(travelsAndExpensesThunks.undeliver({ travelExpenseId: report.id }))
  })
  const editEntries = useEditModalOptions(report, {
    onDeleted: () => {
      close()
      leave()
    },
    showAttachments: leadTo('attachments'),
    editTitle: leadTo('title'),
    reopen: () => void reopen(),
  })

  return (
    <>
      <AddMenu titleKey="ADD" entries={addEntries} isVisible={sheet === 'add'} onClose={close} />
      <EditMenu
        entries={editEntries}
        isVisible={sheet === 'edit'}
        onClose={close}
        onHidden={handleHidden}
      />
      <EditTitleModal
        isVisible={sheet === 'title'}
        readOnly={useIsReadOnly(report)}
        title={title}
        onSaveTitle={onSaveTitle}
        onClose={close}
      />
      <AttachmentModal
        testID="AttachmentModal"
        visible={sheet === 'attachments'}
        title={`${report.id}.pdf`}
        {...attachments}
        noAttachmentTextKey={TEXT.NO_ATTACHMENTS}
        onRequestClose={close}
      />
    </>
  )
}

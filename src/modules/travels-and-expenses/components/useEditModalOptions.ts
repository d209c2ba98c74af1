import { useState } from 'react'
import { askFirst } from '@/api/askFirst'
import { useActOnce } from '@/design-system/useActOnce'
import { TEXT, type TextKey } from '@/i18n/texts'
import { selectIsReadOnly } from '@/modules/session/store/permissionsReducer'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { STATE_DELIVERED, type TravelExpense } from '../store/records'
import { isEditable, isExpense } from '../store/reportRules'
import { travelsAndExpensesThunks } from '../store/travelsAndExpensesThunks'

export type EditMenuEntry = {
  titleKey: TextKey
  /** A glyph of the font "MaterialCommunityIcons". */
  icon: string
  /** It is being done already. */
  isBusy?: boolean
  onPress: () => void
}

type Actions = Record<'onDeleted' | 'showAttachments' | 'reopen' | 'editTitle', () => void>

/** What can be done with a report as a whole. */
export function useEditModalOptions(
  report: TravelExpense,
  { onDeleted, showAttachments, reopen, editTitle }: Actions,
): EditMenuEntry[] {
  const dispatch = useAppDispatch()
  const isReadOnly = useAppSelector(selectIsReadOnly)
  const [isLeaving, setLeaving] = useState(false)
  const remove = useActOnce(async () => {
    setLeaving(true)
    const { deleteTravelExpenseItem } = travelsAndExpensesThunks
    const answer = await dispatch(deleteTravelExpenseItem({ travelExpenseId: report.id }))
    setLeaving(false)
    if (deleteTravelExpenseItem.fulfilled.match(answer)) onDeleted()
  })
  const question = isExpense(report)
    ? TEXT.WARNING_CONFIRM_DELETE_EXPENSE
    : TEXT.WARNING_CONFIRM_DELETE_TRAVEL_EXPENSE

  const entries: (EditMenuEntry | false)[] = [
    { titleKey: 'MENU_ITEM_SHOW_ATTACHMENTS', icon: 'paperclip', onPress: showAttachments },
    isExpense(report) && { titleKey: 'TITLE', icon: 'pencil-outline', onPress: editTitle },
    !isReadOnly &&
      isEditable(report) && {
        titleKey: 'BUTTON_DELETE',
        icon: 'delete-outline',
        isBusy: isLeaving,
        onPress: () => askFirst(question, remove),
      },
    !isReadOnly &&
      report.state === STATE_DELIVERED && {
        titleKey: isExpense(report) ? 'REOPEN_EXPENSE' : 'REOPEN_TRAVEL',
        icon: 'arrow-u-left-top',
        onPress: reopen,
      },
  ]
  return entries.filter(entry => entry !== false)
}

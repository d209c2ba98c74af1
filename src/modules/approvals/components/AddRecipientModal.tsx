import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SaveLabel } from '@/components/buttons/SaveLabel'
import { CommentField } from '@/components/inputs/CommentField'
import { SearchableSelect } from '@/components/inputs/SearchableSelect'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { type FormProps, formSheet } from '@/components/modals/formSheet'
import { Base } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { updateHistory } from '@/store/searchHistoryActions'
import { historyForCurrentEmployeeSelector } from '@/store/searchHistorySelectors'
import { runAction } from '@/store/watch'
import type { ApproverCandidate } from '../store/records'
import { requestEmployees } from '../store/voucherApprovalActions'
import { selectVoucherApproval } from '../store/voucherApprovalSelectors'

type AddRecipientModalProps = {
  isVisible: boolean
  /** What the approver is for: a comment that couldn't be sent comes back for the same alone. */
  subject: string
  isBlocked?: boolean
  onClose: () => void
  onAddRecipient: (employee: ApproverCandidate, comment: string) => Promise<boolean>
}

/** Asks somebody else to look at invoices too. Who was asked last is proposed the next time. */
export function AddRecipientModal({ subject, ...sheet }: AddRecipientModalProps) {
  const dispatch = useAppDispatch()
  const [employee, setEmployee] = useState<ApproverCandidate>()
  useEffect(() => void dispatch(requestEmployees()), [dispatch])
  return <RecipientSheet key={subject} {...sheet} employee={employee} onChoose={setEmployee} />
}

type RecipientFormProps = Omit<AddRecipientModalProps, 'subject'> & {
  employee?: ApproverCandidate
  onChoose: (employee: ApproverCandidate) => void
}

const RecipientSheet = formSheet(RecipientForm)

function RecipientForm({
  sheet,
  employee,
  isBlocked = false,
  onChoose,
  onAddRecipient,
}: FormProps<RecipientFormProps>) {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const me = useAppSelector(getEmployeeId)
  const { employees } = useAppSelector(selectVoucherApproval)
  const history = useAppSelector(historyForCurrentEmployeeSelector)?.employees ?? []
  const [comment, setComment] = useState('')

  const choose = (chosen?: ApproverCandidate) => {
    if (!chosen) return
    onChoose(chosen)
    if (me !== null) dispatch(updateHistory(chosen, 'employees', me))
  }
  const add = async () => {
    if (employee && !(await sheet.save(() => onAddRecipient(employee, comment)))) sheet.setAside()
  }
  return (
    <BottomHalfModal
      {...sheet.modal}
      labelKey={TEXT.VOUCHER_APPROVAL_ADD_ATTESTANT}
      onSave={add}
      isSaveButtonDisabled={!sheet.isSaving && (isBlocked || !employee)}
      saveComponent={<SaveLabel textKey={TEXT.VOUCHER_APPROVAL_ADD_ATTESTANT} icon="check-bold" />}
    >
      <View style={styles.content}>
        <SearchableSelect
          label={translate('LABEL_EMPLOYEE')}
          value={employee}
          options={employees.filter(({ id }) => !history.some(recent => recent.id === id))}
          history={history}
          keyExtractor={({ id }) => String(id)}
          labelExtractor={({ firstName, lastName }) => `${firstName} ${lastName}`}
          valueExtractor={({ id }) => id}
          disabled={sheet.isSaving}
          // They are read with the screen; that may have failed.
          onSelectOpen={() => employees.length > 0 || runAction(requestEmployees())}
          onSelect={choose}
        />
        <CommentField
          testID="recipient_comment"
          comment={comment}
          onChangeComment={setComment}
          isEditable={!sheet.isSaving}
        />
      </View>
    </BottomHalfModal>
  )
}

const styles = StyleSheet.create({
  content: {
    paddingHorizontal: Base.spacing.md,
    paddingBottom: Base.spacing.lg,
    rowGap: Base.spacing.sm,
  },
})

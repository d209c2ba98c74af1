import { type ReactNode, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { errorAlertService } from '@/api/errorAlertService'
import { CommentField } from '@/components/inputs/CommentField'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { type FormProps, formSheet } from '@/components/modals/formSheet'
import { Base } from '@/components/theme'
import { TEXT } from '@/i18n/texts'

export type DecisionType = 'approve' | 'reject'

type ApprovalCommentModalProps = {
  isVisible: boolean
  type: DecisionType
  /** Of a rejection; whoever approves never needs to say why. */
  isCommentRequired?: boolean
  /** Nothing can be decided just now. */
  isBlocked?: boolean
  /** What the action button shows. */
  actionComponent: ReactNode
  actionButtonStyle?: StyleProp<ViewStyle>
  /** Tells whether it succeeded. */
  onAction: (comment: string) => Promise<boolean>
  onClose: () => void
  /** The decision has been made. */
  onResetSelected?: () => void
  /** The sheet has gone, after a decision or without one. */
  onHide?: (succeeded: boolean, type: DecisionType) => void
}

/**
 * Asks for a word on a decision, and sends it. After a failure the sheet goes once the user has read of
 * it; opened again, it still has the comment. For other records it needs another `key`.
 */
export const ApprovalCommentModal = formSheet(CommentForm)

function CommentForm({
  sheet,
  type,
  isCommentRequired = true,
  isBlocked = false,
  actionComponent,
  actionButtonStyle,
  onAction,
  onResetSelected,
  onHide,
}: FormProps<ApprovalCommentModalProps>) {
  const [comment, setComment] = useState('')
  const [hasSucceeded, setSucceeded] = useState(false)
  const isCommentMissing = isCommentRequired && type !== 'approve' && !comment

  const act = async () => {
    const succeeded = await sheet.save(() => onAction(comment))
    setSucceeded(succeeded)
    if (succeeded) onResetSelected?.()
    else errorAlertService.onDismiss(sheet.setAside)
  }
  return (
    <BottomHalfModal
      {...sheet.modal}
      labelKey={type === 'approve' ? TEXT.BUTTON_APPROVE : TEXT.BUTTON_REJECT}
      onModalHide={() => {
        sheet.modal.onModalHide()
        onHide?.(hasSucceeded, type)
      }}
      onSave={act}
      isSaveButtonDisabled={!sheet.isSaving && (isBlocked || isCommentMissing)}
      saveComponent={actionComponent}
      saveButtonStyle={actionButtonStyle}
    >
      <View style={styles.content}>
        <CommentField
          testID="comment"
          comment={comment}
          onChangeComment={setComment}
          isEditable={!sheet.isSaving}
        />
      </View>
    </BottomHalfModal>
  )
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: Base.spacing.md, paddingBottom: Base.spacing.lg },
})

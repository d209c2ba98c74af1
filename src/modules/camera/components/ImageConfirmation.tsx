import { Button } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { askFirst } from '@/api/askFirst'
import { Base } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { ProjectActions } from '@/modules/projects/store/projectActions'
import { changeProfilePicture } from '@/modules/session/store/sessionActions'
import { attachmentThunks } from '@/modules/travels-and-expenses/store/attachmentThunks'
import type { TriggeredFrom } from '@/navigation/routes'
import { getState } from '@/store/handle'
import { useAppDispatch } from '@/store/hooks'
import type { RootState } from '@/store/rootReducer'
import { clearImageTemp, getFiles } from '../store/imageReducer'
import {
  RECEPTION_ARCHIVE,
  RECEPTION_VOUCHER,
  type ReceptionTarget,
} from '../store/receptionActions'
import { selectIsUploading } from '../store/selectIsUploading'

type ImageConfirmationProps = {
  triggeredFrom: TriggeredFrom
  travelExpenseId?: number
  projectId?: number
  isUploading: boolean
  /** Asks for a file name, and sends. */
  toggleAlertWithInput: (target: ReceptionTarget) => void
  /** Asks where the files go. */
  toggleActionsModal: () => void
}

/** A second press may come before the button is disabled, or when the files have just gone. */
const canSend = (state: RootState) => getFiles(state).length > 0 && !selectIsUploading(state)

/** Sends the kept files where their visit to the camera was meant to bring them, or throws them away. */
export function ImageConfirmation({
  triggeredFrom,
  travelExpenseId,
  projectId,
  isUploading,
  toggleAlertWithInput,
  toggleActionsModal,
}: ImageConfirmationProps) {
  const dispatch = useAppDispatch()
  const translate = useTranslate()

  const { attachImageFromTravelExpenseModule, createExpenseAndAttachImage } = attachmentThunks
  const attach = () =>
    travelExpenseId
      ? dispatch(attachImageFromTravelExpenseModule(travelExpenseId))
      : dispatch(createExpenseAndAttachImage())
  const continueTo: Record<TriggeredFrom, () => unknown> = {
    TRAVEL_EXPENSE: attach,
    EXPENSE: attach,
    EXPENSE_QUICK_ACTION: attach,
    VOUCHER_QUICK_ACTION: () => toggleAlertWithInput(RECEPTION_VOUCHER),
    DOCUMENT_QUICK_ACTION: () => toggleAlertWithInput(RECEPTION_ARCHIVE),
    PROJECT: () => dispatch(ProjectActions.requestAddAttachments(projectId)),
    PROFILE_SCREEN: () => dispatch(changeProfilePicture()),
    MAIN_CAMERA: toggleActionsModal,
  }

  const throwAway = () => dispatch(clearImageTemp())
  // Whoever finds one of several pages too dark means that one alone.
  const retake = () => {
    if (getFiles(getState()).length > 1) askFirst(TEXT.WARNING_CONFIRM_DISCARD_CHANGES, throwAway)
    else throwAway()
  }

  return (
    <View style={styles.row}>
      <Button
        title={translate('RETAKE')}
        type="secondary"
        fullWidth
        disabled={isUploading}
        onPress={retake}
        containerStyle={styles.button}
      />
      <Button
        title={translate('CONTINUE')}
        fullWidth
        disabled={isUploading}
        onPress={() => canSend(getState()) && continueTo[triggeredFrom]()}
        containerStyle={styles.button}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: Base.spacing.md, padding: Base.spacing.md },
  button: { flex: 1 },
})

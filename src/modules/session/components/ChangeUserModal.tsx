import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { TEXT } from '@/i18n/texts'
import { useAppDispatch } from '@/store/hooks'
import { dropChoice } from '../store/sessionActions'
import { AccountView } from './AccountView'

type ChangeUserModalProps = { isVisible: boolean; onClose: () => void }

/**
 * The sheet in which the user switches between the accounts of the device. It stands until the chosen company
 * has answered; closing it takes the choice back.
 */
export function ChangeUserModal({ isVisible, onClose }: ChangeUserModalProps) {
  const dispatch = useAppDispatch()
  const close = () => {
    dispatch(dropChoice())
    onClose()
  }
  return (
    <BottomHalfModal
      labelKey={TEXT.ACCOUNT_OVERVIEW}
      isVisible={isVisible}
      onClose={close}
      hideSaveButton
      hideCloseButton
    >
      <AccountView onClose={onClose} />
    </BottomHalfModal>
  )
}

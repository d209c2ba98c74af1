import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { TEXT } from '@/i18n/texts'
import { AccountView } from './AccountView'

type ChangeUserModalProps = { isVisible: boolean; onClose: () => void }

/** The sheet in which the user switches between the accounts of the device. */
export function ChangeUserModal({ isVisible, onClose }: ChangeUserModalProps) {
  return (
    <BottomHalfModal
      labelKey={TEXT.ACCOUNT_OVERVIEW}
      isVisible={isVisible}
      onClose={onClose}
      hideSaveButton
      hideCloseButton
    >
      <AccountView onClose={onClose} />
    </BottomHalfModal>
  )
}

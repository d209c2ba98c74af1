import { Notice } from '@/components/layout/Notice'
import { TEXT } from '@/i18n/texts'

/** For the users of a company that the service has locked for the time being. */
export function AccountSuspended() {
  return (
    <Notice
      picture="account_suspended"
      title={TEXT.ACCOUNT_SUSPENDED_TITLE}
      text={TEXT.ACCOUNT_SUSPENDED_DESCRIPTION}
    />
  )
}

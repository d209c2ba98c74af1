import { TEXT } from '@/i18n/texts'
import { HomeNotice } from './HomeNotice'

/** For the users of a company that the service has locked for the time being. */
export function AccountSuspended() {
  return (
    <HomeNotice
      picture="account_suspended"
      title={TEXT.ACCOUNT_SUSPENDED_TITLE}
      text={TEXT.ACCOUNT_SUSPENDED_DESCRIPTION}
    />
  )
}

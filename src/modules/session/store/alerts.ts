import { showAlert } from '@/api/showAlert'
import { TEXT } from '@/i18n/texts'

// What the sign-in tells the user by itself. Each of them waits until it has been read.

export const tellOfNoAccounts = () =>
  showAlert(TEXT.ERROR_NO_ACCOUNTS_TITLE, TEXT.ERROR_NO_ACCOUNTS_MESSAGE)

export const tellOfSuspension = () =>
  showAlert(TEXT.ACCOUNT_SUSPENDED_TITLE, TEXT.ACCOUNT_SUSPENDED_DESCRIPTION)

/** The key store doesn't answer, and without it nobody gets in. */
export const tellOfSilentKeyStore = () => showAlert(TEXT.ERROR_TITLE, TEXT.ERROR_UNEXPECTED_MESSAGE)

import { SERVER_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import type { LoginAccount } from './types'

const isSameAccount = (one: LoginAccount) => (other: LoginAccount) =>
  one.employee.id === other.employee.id

/** The offered accounts to show: those that the device has already are left out unless ticked. */
export const sortAccounts = (offered: LoginAccount[], stored: LoginAccount[]): LoginAccount[] =>
  offered.filter(account => account.selected || !stored.some(isSameAccount(account)))

/** Ticks the accounts that the user most likely wants, at least one. */
export function preselect(accounts: LoginAccount[]): LoginAccount[] {
  const ticked = accounts.map(account => ({
    ...account,
    selected: Boolean(account.isDefault && !account.isSuspended),
  }))
  const [first] = ticked
  if (first && !ticked.some(({ selected }) => selected)) first.selected = true
  return ticked
}

export const hasTokens = (
  account: LoginAccount | undefined,
): account is LoginAccount & { sessionToken: string; employeeToken: string } =>
  Boolean(account?.sessionToken && account.employeeToken)

const isReached = (date?: string) => Boolean(date) && !dayjs().isBefore(dayjs(date, SERVER_FORMAT))

/** A token is refused from the day on which it expires. */
export const isExpired = ({ employeeExpirationDate, sessionExpirationDate }: LoginAccount) =>
  isReached(employeeExpirationDate) || isReached(sessionExpirationDate)

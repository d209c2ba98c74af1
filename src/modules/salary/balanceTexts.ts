import { TEXT, type TextEntry } from '@/i18n/texts'
import { internationalize } from '@/i18n/translate'
import { DISPLAY_DATE_FORMAT, HOUR_MINUTE_FORMAT, SERVER_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import { numberAsLocalizedString } from '@/utils/numbers'
import type { BankAgreement, BankBalance } from './store/bankApi'

const BALANCE_DATE_FORMATS = ['DD-MM-YYYY HH:mm:ss', SERVER_FORMAT]

/** What may be spent, else what is booked. Some banks send 0 for what they don't tell. */
export function formatAmount(balance: BankBalance | undefined, language: string): string {
  const amount = balance?.availableAmount || balance?.bookedAmount
  return amount ? numberAsLocalizedString(amount, language, false, 2) : '-'
}

export const getCurrencyCode = ({ balance, currency }: BankAgreement): string =>
  (balance?.bookedAmount && currency?.code) || ''

/** From when the balance is, as seen from `today`. */
export function formatBookedDate(
  balance: BankBalance | undefined,
  language: string,
  today: string,
): string {
  const translate = (textKey: TextEntry) => internationalize({ language, textKey })
  const date = balance?.availableDate || balance?.bookedDate
  if (!date) return translate(TEXT.MISSING_BALANCE)

  const moment = dayjs(date, BALANCE_DATE_FORMATS, true)
  const day =
    moment.format(SERVER_FORMAT) === today
      ? `${translate(TEXT.TODAY).toLowerCase()} ${moment.format(HOUR_MINUTE_FORMAT)}`
      : moment.format(DISPLAY_DATE_FORMAT)
  return `${translate(TEXT.BALANCE)} ${day}`
}

import { numberAsLocalizedString } from '@/utils/numbers'

const MILLION = 1_000_000

/** "NOK 1 250,50", or "NOK 2,50 mill." above a million. */
export const formatAmount = (amount: number | undefined, language: string, currency = 'NOK') =>
  `${currency} ${numberAsLocalizedString(amount ?? 0, language, Math.abs(amount ?? 0) > MILLION, 2)}`

import { formatNumber } from '@/utils/numbers'
import { type Currency, NOK } from './store/records'

/** "NOK 1 250,00". */
export const money = (amount?: number, currency?: Currency) =>
  `${currency?.code ?? NOK.code} ${formatNumber(amount)}`

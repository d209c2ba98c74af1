import { useEffect, useState } from 'react'
import { readRemoteText } from '@/platform/remoteConfig'

/** The last day for which the company's rates are known; empty as long as nobody has told. */
export function useTravelExpenseRateExpirationDate() {
  const [date, setDate] = useState('')
  useEffect(() => {
    readRemoteText('travel_expense_rate_expiration_date').then(
      text => setDate(text ?? ''),
      () => undefined,
    )
  }, [])
  return date
}

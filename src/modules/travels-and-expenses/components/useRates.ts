import { useEffect, useEffectEvent, useState } from 'react'
import { useVisit } from '@/navigation/reopening'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { today } from '@/utils/dates'
import type { CurrencyRate } from '../store/records'
import { selectCurrencies } from '../store/travelsAndExpensesSelectors'
import { travelsAndExpensesThunks } from '../store/travelsAndExpensesThunks'

const { requestCurrencies, requestCurrenciesCostCategoriesAndPaymentTypes } =
  travelsAndExpensesThunks

/**
 * The currencies of a cost's day, with the rates that were typed for them. `requestRates` reads those of
 * another day; meanwhile nobody knows what a foreign cost comes to, nor when that failed.
 */
export function useRates(date?: string) {
  const dispatch = useAppDispatch()
  const held = useAppSelector(selectCurrencies)
  const [source, setSource] = useState(held)
  const [currencies, setCurrencies] = useState<CurrencyRate[]>(held)
  const [status, setStatus] = useState<'known' | 'awaited' | 'failed'>('known')
  if (source !== held) {
    setSource(held)
    setCurrencies(held)
  }

  const read = () =>
    dispatch(requestCurrenciesCostCategoriesAndPaymentTypes({ date: date || today() })).then(
      requestCurrenciesCostCategoriesAndPaymentTypes.fulfilled.match,
    )
  const readOfDay = useEffectEvent(read)
  const visit = useVisit()
  // A cost of another day may have been opened above.
  useEffect(() => {
    if (visit) void readOfDay()
  }, [date, visit])
  /** The currencies come with the categories and payment types, or none of them does. */
  const readMissing = () => held.length > 0 || read()

  const requestRates = async (day: string): Promise<CurrencyRate[] | undefined> => {
    setStatus('awaited')
    const answer = await dispatch(requestCurrencies({ date: day }))
    if (requestCurrencies.fulfilled.match(answer)) {
      setCurrencies(answer.payload)
      setStatus('known')
      return answer.payload
    }
    // Unless a newer request has taken its place.
    if (!answer.meta.condition) setStatus('failed')
  }
  const editRate = (index: number, rate: number) => {
    setStatus('known')
    setCurrencies(current =>
      current.map((entry, at) => (at === index ? { ...entry, rate } : entry)),
    )
  }
  return { currencies, status, requestRates, editRate, readMissing }
}

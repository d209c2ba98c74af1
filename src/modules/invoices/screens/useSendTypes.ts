import { useEffect } from 'react'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { InvoiceActions } from '../store/invoiceActions'
import { selectCompanySendTypes, selectInvoiceSendType } from '../store/invoicesSelectors'
import type { Customer } from '../store/records'

/** What the company can send and the customer receive; asked for anew with every customer. */
export function useSendTypes(customer: Customer | undefined, isCreditNote: boolean) {
  const dispatch = useAppDispatch()
  const companySendTypes = useAppSelector(selectCompanySendTypes)
  const answer = useAppSelector(selectInvoiceSendType)
  const { id: customerId, isPrivateIndividual = false } = customer ?? {}

  const isUnknown = !companySendTypes
  useEffect(() => {
    if (isUnknown) dispatch(InvoiceActions.requestInvoiceSettings())
  }, [dispatch, isUnknown])

  const wanted = isPrivateIndividual ? ['EFAKTURA', 'VIPPS'] : ['EHF']
  const isNeeded = wanted.some(type => companySendTypes?.includes(type))
  useEffect(() => {
    dispatch(InvoiceActions.requestInvoiceSendTypeDone())
    if (customerId && isNeeded)
      dispatch(InvoiceActions.requestInvoiceSendType(customerId, isCreditNote))
  }, [dispatch, customerId, isNeeded, isCreditNote])

  // What another customer can receive says nothing.
  const invoiceSendType = answer?.customerId === customerId ? answer : undefined
  return {
    companyInvoiceSendTypes: companySendTypes,
    invoiceSendType,
    /** Asks again for what couldn't be read: without it there may be no way to send. */
    readMissing: () => {
      if (isUnknown) dispatch(InvoiceActions.requestInvoiceSettings())
      else if (customerId && isNeeded && !invoiceSendType)
        dispatch(InvoiceActions.requestInvoiceSendType(customerId, isCreditNote))
    },
  }
}

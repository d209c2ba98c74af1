import { useEffect } from 'react'
import { useTranslate } from '@/i18n/useTranslate'
import { selectIsVatOnForCompany } from '@/modules/session/store/permissionsReducer'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { InvoiceActions } from '../store/invoiceActions'
import { selectVatTypeList } from '../store/invoicesSelectors'
import type { VatType } from '../store/records'

/** The VAT codes to choose from and the usual one; none while a company with VAT still waits for them. */
export function useVatTypes(defaultVat: VatType | undefined, isNeeded: boolean) {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const vatTypes = useAppSelector(selectVatTypeList)
  const isVatOn = useAppSelector(selectIsVatOnForCompany)
  const isMissing = isVatOn && !vatTypes.length && !defaultVat
  useEffect(() => {
    if (isNeeded && isMissing) dispatch(InvoiceActions.requestVatTypeList())
  }, [dispatch, isNeeded, isMissing])

  const noVat = { id: 0, percentage: 0, number: '0', name: translate('NOT_LIABLE_TO_VAT') }
  const usualVat = defaultVat ?? vatTypes[0] ?? (isVatOn ? undefined : noVat)
  return { vatTypes, usualVat }
}

import { useEffect } from 'react'
import { useTranslate } from '@/i18n/useTranslate'
import { selectIsVatOnForCompany } from '@/modules/session/store/permissionsReducer'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { InvoiceActions } from '../store/invoiceActions'
import { selectVatTypeList } from '../store/invoicesSelectors'
import type { VatType } from '../store/records'

/**
 * The VAT codes to choose from and the usual one; none while a company with VAT still waits for them.
 * `noVat` is what a line has that was sold without.
 */
export function useVatTypes(defaultVat: VatType | undefined, isNeeded: boolean) {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const vatTypes = useAppSelector(selectVatTypeList)
  const isVatOn = useAppSelector(selectIsVatOnForCompany)
  const isMissing = isVatOn && !vatTypes.length && !defaultVat
  useEffect(() => {
    if (isNeeded && isMissing) dispatch(InvoiceActions.requestVatTypeList())
  }, [dispatch, isNeeded, isMissing])

  const name = isVatOn ? '' : translate('NOT_LIABLE_TO_VAT')
  const noVat = { id: 0, percentage: 0, number: '0', name }
  const usualVat = defaultVat ?? vatTypes[0] ?? (isVatOn ? undefined : noVat)
  return { vatTypes, usualVat, noVat }
}

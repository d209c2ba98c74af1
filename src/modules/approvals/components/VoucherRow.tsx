import { PALETTE } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Mixins } from '@/components/theme'
import type { TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import {
  selectIsDepartmentEnabled,
  selectIsProjectEnabled,
} from '@/modules/session/store/permissionsReducer'
import { useAppSelector } from '@/store/hooks'
import { getDisplayDate } from '@/utils/dates'
import { formatNumber } from '@/utils/numbers'
import { getFirstLetter } from '@/utils/texts'
import type { SupplierInvoice } from '../store/records'
import { ApprovalLine, ApprovalRow } from './ApprovalRow'

type VoucherRowProps = {
  invoice: SupplierInvoice
  isItemSelected: boolean
  onOpen: (invoice: SupplierInvoice) => void
  onSelect: (invoice: SupplierInvoice) => void
}

/** A supplier's invoice in its list. */
export function VoucherRow({ invoice, isItemSelected, onOpen, onSelect }: VoucherRowProps) {
  const translate = useTranslate()
  const hasProjects = useAppSelector(selectIsProjectEnabled)
  const hasDepartments = useAppSelector(selectIsDepartmentEnabled)
  const { supplier, amountCurrency, invoiceDueDate, voucher } = invoice

  /** The one name that all postings share, or how many there are. */
  const summarize = (names: (string | undefined)[], none: TextKey, many: TextKey) => {
    const [name, ...others] = new Set(names.filter(Boolean))
    if (!name) return translate(none)
    return others.length ? `${others.length + 1} ${translate(many)}` : name
  }
  const projects = voucher.postings.map(({ project }) => project?.displayName)
  const departments = voucher.postings.map(({ department }) => department?.name)

  return (
    <ApprovalRow
      testID="voucherRow"
      title={supplier?.name}
      amount={formatNumber(-amountCurrency)}
      mark={
        <Text style={styles.letter}>{getFirstLetter(supplier?.name)?.toLocaleUpperCase()}</Text>
      }
      isSelected={isItemSelected}
      onOpen={() => onOpen(invoice)}
      onSelect={() => onSelect(invoice)}
    >
      {hasProjects && (
        <ApprovalLine testID="projects">
          {summarize(projects, 'NO_PROJECT_ASSIGNED', 'PROJECTS')}
        </ApprovalLine>
      )}
      {hasDepartments && (
        <ApprovalLine testID="departments">
          {summarize(departments, 'NO_DEPARTMENT_ASSIGNED', 'VOUCHER_APPROVAL_DEPARTMENTS')}
        </ApprovalLine>
      )}
      {invoiceDueDate && (
        <ApprovalLine>
          {`${translate('LABEL_DUE_DATE')}: ${getDisplayDate(invoiceDueDate)}`}
        </ApprovalLine>
      )}
    </ApprovalRow>
  )
}

const styles = StyleSheet.create({
  letter: { color: PALETTE.GREY_100, fontSize: Mixins.scale(20) },
})

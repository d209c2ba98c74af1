import { Header, useThemedColors } from '@ldg/loomwright-shared'
import { type RouteProp, useRoute } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { TextInput } from '@/components/inputs/TextInput'
import { KeyboardScrollView } from '@/components/layout/KeyboardScrollView'
import { Base } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import {
  selectIsDepartmentEnabled,
  selectIsProjectEnabled,
} from '@/modules/session/store/permissionsReducer'
import type { VoucherApprovalRoutes } from '@/navigation/routes'
import { useAppSelector } from '@/store/hooks'
import { formatNumber } from '@/utils/numbers'
import type { VoucherPosting } from '../store/records'

/** One cost of an invoice in full, as it was when it was pressed. */
export function CostDetails() {
  const { posting } = useRoute<RouteProp<VoucherApprovalRoutes, 'CostDetails'>>().params
  const translate = useTranslate()
  const { background } = useThemedColors()
  const hasProjects = useAppSelector(selectIsProjectEnabled)
  const hasDepartments = useAppSelector(selectIsDepartmentEnabled)
  const { project, department, description, currency, account } = posting
  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <Header title={translate('INVOICE_DETAILS')} />
      <KeyboardScrollView contentContainerStyle={styles.fields}>
        {hasProjects && <TextInput labelKey={TEXT.PROJECT} value={project?.name ?? ''} readOnly />}
        {hasDepartments && (
          <TextInput labelKey={TEXT.DEPARTMENT} value={department?.name ?? ''} readOnly />
        )}
        <TextInput labelKey={TEXT.DESCRIPTION} value={description ?? ''} multiline readOnly />
        <View style={styles.line}>
          <TextInput
            labelKey={TEXT.AMOUNT}
            value={formatNumber(posting.amountGrossCurrency)}
            readOnly
            style={styles.amount}
          />
          <TextInput
            accessibilityLabel={translate('CURRENCY')}
            value={currency?.code ?? ''}
            readOnly
            style={styles.currency}
          />
        </View>
        <TextInput
          labelKey={TEXT.COST_ACCOUNT}
          value={`${account?.number ?? ''} ${account?.name ?? ''}`}
          readOnly
        />
        <TextInput labelKey={TEXT.VAT_CODE} value={describeVat(posting.vatType ?? {})} readOnly />
      </KeyboardScrollView>
    </View>
  )
}

/** Such as "3: (25%) High rate". */
function describeVat({ number, percentage, name = '' }: Partial<Vat>) {
  return `${number ? `${number}:` : ''}${percentage ? ` (${percentage}%) ` : ' '}${name}`
}

type Vat = NonNullable<VoucherPosting['vatType']>

const styles = StyleSheet.create({
  screen: { flex: 1 },
  fields: { padding: Base.spacing.md, rowGap: Base.spacing.xs },
  line: { flexDirection: 'row', columnGap: Base.spacing.xs },
  amount: { flex: 1 },
  currency: { width: 96 },
})

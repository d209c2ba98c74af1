import {
  BORDER_RADIUS,
  FONT_SIZE,
  FONT_WEIGHT,
  Header,
  Icon,
  PaymentCard,
  PressableRow,
  scale,
  Skeleton,
  SPACING,
  useThemedColors,
} from '@ldg/loomwright-shared'
import { useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useToday } from '@/components/hooks/useToday'
import { FailedState } from '@/components/layout/FailedState'
import { PullToRefresh } from '@/components/layout/PullToRefresh'
import { Text } from '@/components/layout/Text'
import { circle } from '@/design-system/circle'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useReopening } from '@/navigation/reopening'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { formatAmount, formatBookedDate, getCurrencyCode } from '../balanceTexts'
import { EmptyBalanceScreen } from '../components/EmptyBalanceScreen'
import { useBankPage } from '../components/useBankPage'
import { bankApiUtil, useGetBankAgreementsQuery } from '../store/bankApi'

/** What stands on the company's accounts, and the way to its payments. */
export function BalanceScreen() {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const language = useAppSelector(getLanguage)
  const today = useToday()
  const { data: agreements, isFetching } = useGetBankAgreementsQuery()

  const readAgain = () => void dispatch(bankApiUtil.invalidateTags(['BankAgreements']))
  useReopening(readAgain, true)
  const handleGoBack = () => {
    readAgain()
    navigation.goBack()
  }

  if (!agreements)
    return (
      <Page onBack={handleGoBack}>
        {isFetching ? <Loading /> : <FailedState onRefresh={readAgain} />}
      </Page>
    )
  if (agreements.length === 0) return <EmptyBalanceScreen handleGoBack={handleGoBack} />

  return (
    <Page onBack={handleGoBack}>
      <ScrollView
        contentContainerStyle={styles.content}
        refreshControl={<PullToRefresh refreshing={false} onRefresh={readAgain} />}
      >
        <PaymentsRow />
        <Overview />
        {agreements.map((agreement, index) => (
          <PaymentCard
            key={index}
            index={agreement.id ?? 0}
            account={agreement.description ?? ''}
            currency={getCurrencyCode(agreement)}
            balance={formatAmount(agreement.balance, language)}
            timeStamp={formatBookedDate(agreement.balance, language, today)}
            style={styles.card}
          />
        ))}
      </ScrollView>
    </Page>
  )
}

function Page({ onBack, children }: { onBack: () => void; children: ReactNode }) {
  const { background } = useThemedColors()
  return (
    <View style={[styles.page, { backgroundColor: background }]}>
      <Header title={useTranslate()('BANK')} onLeftPress={onBack} />
      {children}
    </View>
  )
}

function Overview() {
  const { text } = useThemedColors()
  return (
    <Text role="heading" textKey={TEXT.ACCOUNT_OVERVIEW} style={[styles.title, { color: text }]} />
  )
}

const Loading = () => (
  <View style={styles.content}>
    <View style={[styles.payments, styles.row]}>
      <Skeleton style={styles.badge} />
      <View style={styles.lines}>
        <Skeleton style={[styles.line, styles.half]} />
        <Skeleton style={styles.line} />
      </View>
    </View>
    <Overview />
    <PaymentCard loading index={0} account="" currency="" balance="" timeStamp="" />
  </View>
)

function PaymentsRow() {
  const { text, background } = useThemedColors()
  const { isOpening, open } = useBankPage('paymentOverview', 'open payment overview')
  return (
    <PressableRow
      onPress={() => void open()}
      disabled={isOpening}
      containerStyle={styles.payments}
      contentStyle={styles.row}
    >
      <View style={[styles.badge, { backgroundColor: background }]}>
        <Icon iconType="ListIcon" fill={text} />
      </View>
      <Text textKey={TEXT.PAYMENTS} style={[styles.label, { color: text }]} />
      <Icon iconType="OpenInNewIcon" fill={text} />
    </PressableRow>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingTop: SPACING.MD, paddingBottom: SPACING.XL },
  payments: { marginHorizontal: SPACING.MD },
  row: { flexDirection: 'row', alignItems: 'center', padding: SPACING.SM },
  badge: circle(scale(40)),
  label: { flex: 1, marginLeft: SPACING.SM, fontSize: FONT_SIZE.MD },
  lines: { flex: 1, marginLeft: SPACING.SM, gap: SPACING.XS },
  line: { height: SPACING.MD, borderRadius: BORDER_RADIUS.XXS },
  half: { width: '50%' },
  title: {
    marginTop: SPACING.XL,
    marginBottom: SPACING.SM,
    marginHorizontal: SPACING.MD,
    fontSize: FONT_SIZE.MD,
    fontWeight: FONT_WEIGHT.MEDIUM,
  },
  card: { marginBottom: SPACING.SM },
})

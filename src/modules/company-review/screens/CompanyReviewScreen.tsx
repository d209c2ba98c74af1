import { Header, Icon, SegmentedButton, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { FailedState } from '@/components/layout/FailedState'
import { PullToRefresh } from '@/components/layout/PullToRefresh'
import { useTranslate } from '@/i18n/useTranslate'
import { useAppSelector } from '@/store/hooks'
import { trackClick } from '@/utils/analytics'
import { BarGraph } from '../components/BarGraph'
import { ComparingRevenueInfo } from '../components/ComparingRevenueInfo'
import { ExpenseReportCard } from '../components/ExpenseReportCard'
import { FeedbackCard } from '../components/FeedbackCard'
import { FeedBackModal } from '../components/FeedBackModal'
import { IncomeReportCard } from '../components/IncomeReportCard'
import { LineGraphWrapper } from '../components/LineGraphWrapper'
import { SwitchResultsModal } from '../components/SwitchResultsModal'
import { TopListCard } from '../components/TopListCard'
import { selectIsFeedbackFormSubmitted } from '../store/feedbackSlice'
import { selectIsWithoutFigures } from '../store/reviewSlice'
import { useAccounts } from './useAccounts'

/** What the company has earned and spent, by the month or since January. */
export function CompanyReviewScreen() {
  const translate = useTranslate()
  const { background } = useThemedColors()
  const isFeedbackSent = useAppSelector(selectIsFeedbackFormSubmitted)
  const [isMonthMode, setMonthMode] = useState(true)
  const [openSheet, setOpenSheet] = useState<'settings' | 'feedback'>()
  const isWithoutFigures = useAppSelector(selectIsWithoutFigures)
  const refresh = useAccounts()
  const closeSheet = () => setOpenSheet(undefined)

  const modes = (
    <SegmentedButton
      options={[
        { label: translate('MONTH'), value: true },
        { label: translate('YEAR_TO_DATE'), value: false },
      ]}
      selectedValue={isMonthMode}
      onValueChange={setMonthMode}
      containerStyle={styles.modes}
    />
  )

  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <Header
        title={translate('COMPANY_REVIEW')}
        rightComponent={
          <Icon
            iconType="Settings"
            isPressable
            onPress={() => {
              trackClick({ label: 'Filter', action: 'Open filter' })
              setOpenSheet('settings')
            }}
            a11yLabel={translate('SETTINGS')}
            testID="settings"
          />
        }
      />
      {isWithoutFigures ? (
        <>
          {modes}
          <FailedState onRefresh={refresh} />
        </>
      ) : (
        <ScrollView
          testID="scroll-view"
          showsVerticalScrollIndicator={false}
          refreshControl={<PullToRefresh refreshing={false} onRefresh={refresh} />}
        >
          {modes}
          {isMonthMode ? <MonthReview /> : <LineGraphWrapper />}
          {!isFeedbackSent && <FeedbackCard onPress={() => setOpenSheet('feedback')} />}
        </ScrollView>
      )}
      <SwitchResultsModal isVisible={openSheet === 'settings'} onClose={closeSheet} />
      <FeedBackModal isVisible={openSheet === 'feedback'} onClose={closeSheet} />
    </View>
  )
}

const MonthReview = () => (
  <>
    <ComparingRevenueInfo />
    <BarGraph />
    <IncomeReportCard />
    <ExpenseReportCard />
    <TopListCard />
  </>
)

const styles = StyleSheet.create({
  screen: { flex: 1 },
  modes: { marginVertical: SPACING.MD, marginHorizontal: SPACING.MD },
})

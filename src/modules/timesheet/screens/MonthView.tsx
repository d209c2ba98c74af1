import { SegmentedButton, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import {
  type NavigationProp,
  type RouteProp,
  useNavigation,
  useRoute,
} from '@react-navigation/native'
import { useState } from 'react'
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native'
import { useToday } from '@/components/hooks/useToday'
import { MonthSelect } from '@/components/inputs/MonthSelect'
import { PullToRefresh } from '@/components/layout/PullToRefresh'
import { Base, Mixins } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { VacationOverview } from '@/modules/salary/components/VacationOverview'
import { VacationWidget } from '@/modules/salary/components/VacationWidget'
import { selectHasVacationAccess } from '@/modules/salary/store/selectHasVacationAccess'
import {
  selecthasModuleHolydayPlan,
  selectIsReadOnly,
} from '@/modules/session/store/permissionsReducer'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import type { TimesheetMonthRoutes } from '@/navigation/routes'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { runAction } from '@/store/watch'
import { EVENT_COMPLETE } from '../constants'
import { monthKey } from '../dateKeys'
import { ACTIONS } from '../store/actions'
import { togglePlantNotification } from '../store/plantActions'
import {
  companySettingsSelector,
  getMonths,
  isPlantActivatedSelector,
  loadingStateSelector,
} from '../store/timesheetSelectors'
import { CompleteButton } from './CompleteButton'
import { GridHint } from './GridHint'
import { MonthCards } from './month/MonthCards'
import { MonthHeader } from './month/MonthHeader'
import { useReadMonth } from './month/useReadMonth'
import { useLeaveView } from './useLeaveView'
import { usePeriodInView } from './usePeriodInView'

/** A month's hours, and beside them the vacation of those who plan it in the app. */
export function MonthView() {
  const translate = useTranslate()
  const { background } = useThemedColors()
  const [isVacation, setVacation] = useVacationView()
  // Kept here: a look at the vacation doesn't change the month.
  const monthInView = usePeriodInView(monthKey(useToday()))
  const hasVacation = useAppSelector(selectHasVacationAccess)
  const hasPlan = useAppSelector(selecthasModuleHolydayPlan)
  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <HeaderWithPlant />
      {hasVacation && hasPlan && (
        <SegmentedButton
          options={[
            { label: translate('LOG_HOUR'), value: false },
            { label: translate('VACATION'), value: true },
          ]}
          selectedValue={isVacation}
          onValueChange={setVacation}
          containerStyle={styles.select}
        />
      )}
      {isVacation ? (
        <VacationOverview />
      ) : (
        <MonthHours monthInView={monthInView} hasVacation={hasVacation && !hasPlan} />
      )}
    </View>
  )
}

/** The side that the user has chosen, or that the screen was opened for since. */
function useVacationView() {
  const { params } = useRoute<RouteProp<TimesheetMonthRoutes, 'MonthView'>>()
  const wanted = params?.vacationView === true
  // Each opening brings its own, also when it wants the same side again.
  const [opening, setOpening] = useState(params)
  const [isVacation, setVacation] = useState(wanted)
  if (params !== opening) {
    setOpening(params)
    setVacation(wanted)
  }
  return [isVacation, setVacation] as const
}

type MonthHoursProps = { monthInView: ReturnType<typeof usePeriodInView>; hasVacation: boolean }

/** The sums of a month, which is completed here. */
function MonthHours({ monthInView: [month, setMonth], hasVacation }: MonthHoursProps) {
  const { timesheet } = useThemedColors()
  const { isReading, read } = useReadMonth(month)
  const { completed: isCompleted = false, monthSummary } = useAppSelector(getMonths)[month] ?? {}
  const isReadOnly = useAppSelector(selectIsReadOnly)
  const { completeMonthlyHourLists } = useAppSelector(companySettingsSelector)
  const isCompleting = useAppSelector(state => loadingStateSelector(state).event === EVENT_COMPLETE)

  return (
    <>
      <MonthSelect
        labelKey={TEXT.MONTH}
        isoMonth={month}
        onMonthChange={setMonth}
        style={styles.select}
      />
      {isReading ? (
        <ActivityIndicator size="large" color={timesheet.loading} style={styles.spinner} />
      ) : (
        <ScrollView
          showsVerticalScrollIndicator={false}
          contentContainerStyle={styles.cards}
          refreshControl={<PullToRefresh refreshing={false} onRefresh={read} />}
        >
          <MonthCards summary={monthSummary} />
          {hasVacation && (
            <View style={styles.vacation}>
              <VacationWidget />
            </View>
          )}
        </ScrollView>
      )}
      <CompleteButton
        isDisplayed={!isReadOnly && completeMonthlyHourLists}
        isChecked={isCompleted}
        isLoading={isCompleting}
        onPress={() => runAction(ACTIONS.completeMonth(month, !isCompleted))}
        style={styles.complete}
      />
      <GridHint />
    </>
  )
}

function HeaderWithPlant() {
  const dispatch = useAppDispatch()
  const navigation = useNavigation<NavigationProp<TimesheetMonthRoutes>>()
  const employeeId = useAppSelector(getEmployeeId)
  const isPlantActivated = useAppSelector(isPlantActivatedSelector)
  const { newScore, oldScore } = useAppSelector(({ plant }) => plant)
  const [seenScore, setSeenScore] = useState<number>()
  const leave = useLeaveView()

  const openPlant = () => {
    navigation.navigate('Plant')
    setSeenScore(newScore)
    dispatch(ACTIONS.setPlantNotificationSeen(employeeId, true))
    dispatch(togglePlantNotification(false))
  }
  return (
    <MonthHeader
      onNavigationPress={leave}
      onLeafPress={openPlant}
      isNotificationsUnread={newScore !== oldScore && newScore !== seenScore}
      isPlantActivated={isPlantActivated}
    />
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  select: { margin: SPACING.MD, marginBottom: 0 },
  spinner: { flex: 1 },
  // The last card can be scrolled clear of the floating button.
  cards: { rowGap: Base.spacing.sm, padding: SPACING.MD, paddingBottom: Mixins.scale(80) },
  vacation: { flexDirection: 'row' },
  complete: { justifyContent: 'center' },
})

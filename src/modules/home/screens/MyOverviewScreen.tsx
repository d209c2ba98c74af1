import { SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { useEffect, useState } from 'react'
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native'
import { PullToRefresh } from '@/components/layout/PullToRefresh'
import { config } from '@/config'
import { VacationWidget } from '@/modules/salary/components/VacationWidget'
import { selectHasVacationAccess } from '@/modules/salary/store/selectHasVacationAccess'
import { vacationApiUtil } from '@/modules/salary/store/vacationApi'
import { ChangeUserModal } from '@/modules/session/components/ChangeUserModal'
import {
  selectHasTimesheetModuleAccess,
  selecthasModuleHolydayPlan,
  selectIsHourBalanceEnabledForEmployee,
} from '@/modules/session/store/permissionsReducer'
import {
  getCompanyId,
  getIsLoggedIn,
  selectIsContact,
  selectIsPreparingLogout,
} from '@/modules/session/store/sessionSelectors'
import { MyPlantWidget } from '@/modules/timesheet/components/MyPlantWidget'
import { ACTIONS } from '@/modules/timesheet/store/actions'
import {
  companySettingsSelector,
  isPlantActivatedSelector,
} from '@/modules/timesheet/store/timesheetSelectors'
import { useReopening, useVisit } from '@/navigation/reopening'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { trackClick } from '@/utils/analytics'
import { FeedbackWidget } from '../components/FeedbackWidget'
import { HomeHeader } from '../components/HomeHeader'
import { employeeApiUtil, useGetRemunerationTypeQuery } from '../store/employeeApi'
import { BaseWidget } from '../widgets/BaseWidget'
import { FlexWidget } from '../widgets/FlexWidget'
import { HoursLoggedWidget } from '../widgets/HoursLoggedWidget'
import { openMonthView } from '../widgets/openMonthView'
import {
  AboutWidget,
  AccessOverviewWidget,
  DeveloperToolsWidget,
  GoToWebWidget,
  HelpWidget,
  LogoutWidget,
} from '../widgets/overviewRows'

const DEVELOPER_COMPANIES = config.DEVELOPER_COMPANIES.split(',').map(Number)

/** The user's own page: their figures, and the ways to everything that isn't daily work. */
export function MyOverviewScreen() {
  const dispatch = useAppDispatch()
  const { background, primary } = useThemedColors()
  const [isSwitcherOpen, setSwitcherOpen] = useState(false)
  const companyId = useAppSelector(getCompanyId)
  const isPreparingLogout = useAppSelector(selectIsPreparingLogout)

  const refresh = () => {
    dispatch(vacationApiUtil.invalidateTags(['Allocated', 'ActualVacationDays']))
    dispatch(employeeApiUtil.invalidateTags(['RemunerationType']))
  }
  // The figures are read at each visit. This decides which of them there are.
  useReopening(() => {
    dispatch(employeeApiUtil.invalidateTags(['RemunerationType']))
    dispatch(ACTIONS.requestCompanySettings())
  }, true)
  // The settings go with their company. The home screen reads the next one's only once it is in front.
  const hasTimesheet = useAppSelector(selectHasTimesheetModuleAccess)
  useEffect(() => {
    if (hasTimesheet) dispatch(ACTIONS.requestCompanySettings())
  }, [dispatch, hasTimesheet])

  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <HomeHeader setModalVisible={() => setSwitcherOpen(true)} icon="Settings" />
      <View style={styles.screen}>
        <ScrollView
          showsVerticalScrollIndicator={false}
          refreshControl={<PullToRefresh refreshing={false} onRefresh={refresh} />}
          contentContainerStyle={styles.content}
        >
          <Widgets />
          {companyId !== null && DEVELOPER_COMPANIES.includes(companyId) && (
            <DeveloperToolsWidget />
          )}
          <GoToWebWidget />
          <AccessOverviewWidget />
          <HelpWidget />
          <AboutWidget />
          <LogoutWidget />
        </ScrollView>
        {isPreparingLogout && (
          <View style={[styles.leaving, { backgroundColor: background }]}>
            <ActivityIndicator size="large" color={primary} />
          </View>
        )}
      </View>
      <ChangeUserModal isVisible={isSwitcherOpen} onClose={() => setSwitcherOpen(false)} />
    </View>
  )
}

function Widgets() {
  const hasTimesheet = useAppSelector(selectHasTimesheetModuleAccess)
  const isPlantActivated = useAppSelector(isPlantActivatedSelector)
  const hasVacation = useAppSelector(selectHasVacationAccess)
  const hasFlexBalance = useHasFlexBalance()
  return (
    <View style={styles.widgets}>
      {hasTimesheet && <HoursLoggedWidget />}
      {hasTimesheet && isPlantActivated && <MyPlantWidget />}
      {hasVacation && <Vacation />}
      {hasTimesheet && hasFlexBalance && <FlexWidget />}
      {hasTimesheet && hasFlexBalance === undefined && <BaseWidget size="small" />}
      <FeedbackWidget />
    </View>
  )
}

/** Reads its figures anew each time the overview is seen; its place stays. */
function Vacation() {
  const visit = useVisit()
  const hasPlan = useAppSelector(selecthasModuleHolydayPlan)
  const [minHeight, setHeight] = useState(0)
  const open = () => {
    trackClick({ label: 'WidgetInteraction', action: 'VacationWidget' })
    openMonthView(true)
  }
  return (
    <View
      style={[styles.vacation, { minHeight }]}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
    >
      {visit > 0 && <VacationWidget key={visit} onPress={hasPlan ? open : undefined} />}
    </View>
  )
}

/**
 * Only who is paid by the month saves up hours, where both the company and the employee do. Undefined
 * until the service has told how the employee is paid.
 */
function useHasFlexBalance() {
  const isLoggedIn = useAppSelector(getIsLoggedIn)
  const { data: remunerationType, isLoading } = useGetRemunerationTypeQuery(
    {},
    { skip: !isLoggedIn },
  )
  const isContact = useAppSelector(selectIsContact)
  const { flexBalance } = useAppSelector(companySettingsSelector)
  const isEnabledForEmployee = useAppSelector(selectIsHourBalanceEnabledForEmployee)
  if (!flexBalance || !isEnabledForEmployee || isContact) return false
  return isLoading ? undefined : remunerationType === 'MONTHLY_WAGE'
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { paddingHorizontal: SPACING.MD, paddingBottom: SPACING.MD },
  widgets: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: SPACING.MD,
    marginVertical: SPACING.MD,
  },
  vacation: { flexBasis: '100%' },
  leaving: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    opacity: 0.8,
  },
})

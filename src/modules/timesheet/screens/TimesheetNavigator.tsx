import {
  type BottomTabNavigationOptions,
  createBottomTabNavigator,
} from '@react-navigation/bottom-tabs'
import { useNavigation } from '@react-navigation/native'
import { useEffectEvent, useLayoutEffect } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Base, Mixins, type OldThemedColorSet } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { lazyScreen } from '@/navigation/lazyScreen'
import type { TimesheetRoutes } from '@/navigation/routes'
import { tabLayout } from '@/navigation/tabLayout'
import { getState } from '@/store/handle'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { today } from '@/utils/dates'
import { ACTIONS } from '../store/actions'
import { selectSelectedDate } from '../store/timesheetSelectors'
import { DayView } from './DayView'
import { isAboveAnother } from './isAboveAnother'
import { TabBarButtonComponent, type TabBarButtonComponentProps } from './TabBarButtonComponent'
import { WeekView } from './WeekView'

const MonthNavigator = lazyScreen(() => import('./MonthNavigator'), 'MonthNavigator')
const SettingsView = lazyScreen(() => import('./SettingsView'), 'SettingsView')

const Tab = createBottomTabNavigator<TimesheetRoutes>()

type TabLook = Omit<TabBarButtonComponentProps, 'isFocused' | 'onPress'>

const DAY = {
  iconSet: 'LdgIcons',
  iconName: 'cal-day',
  iconSize: Mixins.scale(14),
  textKey: TEXT.TIMESHEET_DAY,
  spacing: Base.spacing.xs,
} satisfies TabLook
const WEEK: TabLook = { ...DAY, iconName: 'cal-week', textKey: TEXT.WEEK }
const OVERVIEW: TabLook = { ...DAY, iconName: 'cal-month', textKey: TEXT.OVERVIEW }
const SETTINGS: TabLook = {
  iconSet: 'MaterialCommunityIcons',
  iconName: 'cog',
  iconSize: Mixins.scale(18),
  textKey: TEXT.SETTINGS,
  spacing: Base.spacing.xxs,
}

/** The hour registration: the day, the week, the month's overview and the settings. */
export function TimesheetNavigator() {
  const dispatch = useAppDispatch()
  const employeeId = useAppSelector(getEmployeeId)
  const colors = useOldThemedColors()
  const { bottom } = useSafeAreaInsets()

  const stack = useNavigation()
  const beginWithToday = useEffectEvent(() => {
    const date = selectSelectedDate(getState())
    dispatch(ACTIONS.updateCalendarInfo({ date: today() }))
    if (isAboveAnother(stack)) return () => void dispatch(ACTIONS.updateCalendarInfo({ date }))
  })
  // Before anything is seen: the app may have been alive since the day that was chosen last.
  useLayoutEffect(() => beginWithToday(), [])

  const handleDayOrWeekViewNavigation = (isUsingWeekView: boolean) => () =>
    dispatch(ACTIONS.setDefaultView(employeeId, isUsingWeekView))

  return (
    <Tab.Navigator
      backBehavior="history"
      screenOptions={{ headerShown: false, tabBarStyle: buildTabStyles(colors, bottom) }}
      screenLayout={tabLayout}
    >
      <Tab.Screen
        name="DayView"
        getComponent={() => DayView}
        options={tab(DAY, handleDayOrWeekViewNavigation(false))}
      />
      <Tab.Screen
        name="WeekView"
        getComponent={() => WeekView}
        options={tab(WEEK, handleDayOrWeekViewNavigation(true))}
      />
      <Tab.Screen name="MonthViewNavigator" component={MonthNavigator} options={tab(OVERVIEW)} />
      <Tab.Screen name="SettingsView" component={SettingsView} options={tab(SETTINGS)} />
    </Tab.Navigator>
  )
}

const tab = (look: TabLook, afterPress?: () => void): BottomTabNavigationOptions => ({
  tabBarButton: ({ onPress, 'aria-selected': isFocused = false }) => (
    <TabBarButtonComponent
      {...look}
      isFocused={isFocused}
      onPress={event => {
        onPress?.(event)
        afterPress?.()
      }}
    />
  ),
})

const buildTabStyles = ({ surface, border }: OldThemedColorSet, bottom: number) => ({
  height: Mixins.scale(50) + bottom,
  backgroundColor: surface,
  borderTopColor: border,
})

import { useEffect } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useTranslate } from '@/i18n/useTranslate'
import { isNotificationsEnabledSelector } from '@/modules/profile/store/settingsSelectors'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { openTab } from '@/navigation/openTab'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import {
  EVENT_NOTIFICATION_SETTINGS_FETCHING,
  EVENT_NOTIFICATION_SETTINGS_UPDATING_SWITCH,
  EVENT_NOTIFICATION_SETTINGS_UPDATING_TIME,
} from '../../constants'
import { ACTIONS } from '../../store/actions'
import {
  getNotificationsDays,
  getNotificationsOn,
  getNotificationsTime,
  loadingStateSelector,
} from '../../store/timesheetSelectors'
import { Days, DaysToggleGroup } from './DaysToggleGroup'
import { settingsStyles } from './settingsStyles'
import { SettingSwitch } from './SettingSwitch'
import { TimeRow } from './TimeRow'

/** The daily reminder to log hours. Kept by the service, which sends it. */
export function ReminderCard() {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const employeeId = useAppSelector(getEmployeeId)
  const isOn = useAppSelector(getNotificationsOn)
  const days = useAppSelector(getNotificationsDays)
  const time = useAppSelector(getNotificationsTime)
  const { event } = useAppSelector(loadingStateSelector)
  const { timesheet } = useOldThemedColors()
  const isFetching = event === EVENT_NOTIFICATION_SETTINGS_FETCHING

  useEffect(() => {
    dispatch(ACTIONS.getDailyNotificationsSettings(employeeId))
  }, [dispatch, employeeId])

  const save = (change: { isOn?: boolean; days?: typeof days; time?: string }) => {
    const next = { isOn, days, time, ...change }
    dispatch(
      ACTIONS.updateTimesheetNotificationsSettings(employeeId, next.isOn, next.days, next.time),
    )
  }

  return (
    <View
      style={[
        settingsStyles.card,
        { backgroundColor: timesheet.settings_row, borderColor: timesheet.settings_row_border },
      ]}
    >
      <PushWarning isReminderOn={isOn} />
      <View
        pointerEvents={isFetching ? 'none' : 'auto'}
        style={[styles.settings, isFetching && styles.waiting]}
      >
        <SettingSwitch
          title="DAILY_NOTIFICATIONS_SETTING"
          description="DAILY_NOTIFICATIONS_SETTING_DESCRIPTION"
          accessibilityLabel={translate('DAILY_NOTIFICATIONS_SETTING')}
          value={isOn}
          isLoading={event === EVENT_NOTIFICATION_SETTINGS_UPDATING_SWITCH}
          onChange={value => {
            dispatch(ACTIONS.startTimesheetNotificationsSwitchLoader())
            save({ isOn: value })
          }}
        />
        <TimeRow
          label="DAILY_NOTIFICATIONS_SETTING_TIME"
          time={time}
          disabled={!isOn}
          isLoading={event === EVENT_NOTIFICATION_SETTINGS_UPDATING_TIME}
          displayAndroid="spinner"
          onChange={chosen => {
            dispatch(ACTIONS.startTimesheetNotificationsTimeLoader())
            save({ time: chosen })
          }}
        />
        <View style={!isOn && settingsStyles.disabled}>
          <DaysToggleGroup
            options={Object.values(Days)}
            activeItems={days}
            disabled={!isOn}
            onToggle={day => save({ days: { ...days, [day]: !days[day] } })}
          />
        </View>
      </View>
      {isFetching && (
        <ActivityIndicator size="small" color={timesheet.primary} style={StyleSheet.absoluteFill} />
      )}
    </View>
  )
}

/** A reminder that the phone doesn't show is none. */
function PushWarning({ isReminderOn }: { isReminderOn: boolean }) {
  const translate = useTranslate()
  const isPushEnabled = useAppSelector(isNotificationsEnabledSelector)
  const { text, warning, timesheet } = useOldThemedColors()
  if (!isReminderOn || isPushEnabled) return null
  return (
    <Touchable
      accessibilityRole="link"
      onPress={() => openTab('MyOverviewTab', { screen: 'Settings' })}
      style={[styles.warning, { backgroundColor: timesheet.settings_warning }]}
    >
      <Icon
        iconSet="MaterialCommunityIcons"
        name="alert"
        size={Base.sizes.icon_small}
        color={warning}
      />
      <Text style={[styles.warningText, { color: text }]}>
        {translate('DAILY_NOTIFICATIONS_SETTING_WARNING')}
        <Text style={[styles.warningText, styles.link, { color: text }]}>
          {translate('DAILY_NOTIFICATIONS_SETTING_WARNING_LINK')}
        </Text>
      </Text>
    </Touchable>
  )
}

const { spacing, fonts } = Base

const styles = StyleSheet.create({
  settings: { rowGap: spacing.sm },
  waiting: { opacity: 0.1 },
  warning: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: spacing.xs,
    padding: spacing.sm,
    borderRadius: spacing.xxs,
  },
  warningText: { flexShrink: 1, fontSize: fonts.s },
  link: { textDecorationLine: 'underline' },
})

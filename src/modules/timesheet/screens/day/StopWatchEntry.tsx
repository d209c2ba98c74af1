import { FONT_WEIGHT, PALETTE } from '@ldg/loomwright-shared'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { decorative } from '@/components/access/decorative'
import { Touchable } from '@/components/buttons/Touchable'
import { useToday } from '@/components/hooks/useToday'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base, Colors, Mixins } from '@/components/theme'
import { useActOnce } from '@/design-system/useActOnce'
import { useTranslate } from '@/i18n/useTranslate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { getState } from '@/store/handle'
import { useAppSelector } from '@/store/hooks'
import { runAction } from '@/store/watch'
import { trackClick } from '@/utils/analytics'
import { useElapsedSeconds } from '../../components/useElapsedSeconds'
import type { EntrySuggestion } from '../../entrySuggestions'
import { getActivityColor } from '../../getActivityColor'
import { HOUR_HEIGHT } from '../../gridSizes'
import { isSamePair } from '../../pairs'
import { ACTIONS } from '../../store/actions'
import type { RunningStopWatch } from '../../store/records'
import {
  colorsForCurrentEmployeeSelector,
  companySettingsSelector,
  defaultLunchBreakDurationSelector,
  getRunningStopWatch,
  getStateTimesheetEntries,
  isDeductLunchBreakSelector,
  loadingStateSelector,
} from '../../store/timesheetSelectors'
import { isAnyEntryLoggedWithLunchBreak } from '../../timeClocks'
import { formatMinuteStringToHours, formatSecondsToTimeWithSymbol } from '../../timeFormats'

type Value = EntrySuggestion | RunningStopWatch

type StopWatchEntryProps = {
  value: Value
  /** The compact look. */
  isSuggestions?: boolean
  onPress?: (value: Value) => void
}

/** What can be clocked with one press, or is being clocked. */
export function StopWatchEntry({ value, isSuggestions = false, onPress }: StopWatchEntryProps) {
  const { id, project, activity, date } = value
  const running = 'timeStart' in value ? value : undefined
  const translate = useTranslate()
  const language = useAppSelector(getLanguage)
  const background = getActivityColor(
    project,
    activity,
    useAppSelector(colorsForCurrentEmployeeSelector),
  )
  const color = Mixins.contrastColor(background)
  const { timeClock } = useAppSelector(companySettingsSelector)
  const isStartable = useToday() === date && timeClock
  const { event } = useAppSelector(loadingStateSelector)
  const isBusy = event === (id ? String(id) : `${project?.id ?? 0}:${activity.id}`)
  const seconds = useElapsedSeconds(running)
  const start = useStart(value)
  const turn = useActOnce(() => (id ? runAction(ACTIONS.stopStopWatch(id, date)) : start()))

  const projectName = project?.displayName ?? translate('INTERNAL_ACTIVITY')
  const buttonSize = Mixins.scale(isSuggestions ? 30 : 50)
  const iconSize = isSuggestions ? Base.sizes.icon_small : Base.sizes.icon
  return (
    <View
      style={[
        styles.row,
        isSuggestions ? styles.compact : styles.full,
        { backgroundColor: background },
      ]}
    >
      {(running || isStartable) && (
        <Touchable
          accessibilityLabel={translate('A11Y_LABEL_START_STOP_WATCH')}
          disabled={isBusy}
          aria-busy={isBusy}
          hitSlop={Base.spacing.xs}
          onPress={() => void turn()}
          style={[
            styles.button,
            { width: buttonSize, height: buttonSize, borderRadius: buttonSize / 2 },
          ]}
        >
          {isBusy ? (
            <ActivityIndicator {...decorative} size="small" color={primary} />
          ) : (
            <Icon
              iconSet="MaterialCommunityIcons"
              name={running ? 'stop' : 'timer-outline'}
              size={iconSize}
              color={primary}
            />
          )}
        </Touchable>
      )}
      <Touchable
        accessibilityLabel={`${projectName}, ${activity.name}`}
        disabled={!onPress}
        onPress={() => onPress?.(value)}
        style={styles.work}
      >
        <View style={styles.names}>
          <Text numberOfLines={2} style={[styles.project, { color }]}>
            {projectName}
          </Text>
          <Text numberOfLines={2} style={{ color }}>
            {activity.name}
          </Text>
        </View>
        {running && (
          <Text style={styles.time}>{formatSecondsToTimeWithSymbol(seconds, language)}</Text>
        )}
      </Touchable>
    </View>
  )
}

/** Starts the clock on a suggestion. One that runs already is stopped first. */
function useStart(value: Value) {
  const { project, activity, date } = value
  const running = useAppSelector(getRunningStopWatch)
  const isDeductingLunch = useAppSelector(isDeductLunchBreakSelector)
  const lunchMinutes = useAppSelector(defaultLunchBreakDurationSelector)
  return () => {
    trackClick({ label: 'suggestion', action: 'stopwatch_start_suggestion' })
    // Whoever goes on after lunch has had it.
    const hasHadLunch = getStateTimesheetEntries(getState())[date]?.some(
      entry => isSamePair(entry, value) && isAnyEntryLoggedWithLunchBreak(entry.timeClocks),
    )
    const payload = {
      projectId: project?.id ?? 0,
      activityId: activity.id,
      date,
      lunchBreakDuration:
        isDeductingLunch && !hasHadLunch ? formatMinuteStringToHours(lunchMinutes) : 0,
    }
    return runAction(
      running
        ? ACTIONS.restartStopWatch({ id: running.id, date: running.date }, payload)
        : ACTIONS.startStopWatch(payload),
    )
  }
}

const { primary } = Colors.OLD_DEFAULT_COLORS.timesheet
const { spacing } = Base

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: spacing.md,
    borderRadius: 8,
  },
  compact: { paddingVertical: spacing.xxs },
  full: { height: HOUR_HEIGHT },
  button: {
    marginRight: spacing.sm,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: PALETTE.WHITE,
  },
  work: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  names: { flexShrink: 1 },
  project: { fontWeight: FONT_WEIGHT.MEDIUM },
  time: {
    marginLeft: spacing.xs,
    paddingVertical: spacing.xxs,
    paddingHorizontal: spacing.xs,
    borderRadius: spacing.sm,
    overflow: 'hidden',
    color: PALETTE.BLACK,
    backgroundColor: PALETTE.WHITE,
  },
})

/*
 * Shows a banner with the project, the activity and the elapsed time of the running clock, and a
 * button that stops it. WeekStopWatch reads the clock from the store and mounts Banner only while
 * there is one, so the hooks in Banner can count on a clock. Stopping goes through a store action;
 * the banner goes away when the store no longer holds a running clock, not at the press itself.
 */
import { FONT_WEIGHT, PALETTE } from '@ldg/loomwright-shared'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { decorative } from '@/components/access/decorative'
import { Touchable } from '@/components/buttons/Touchable'
import { Motion } from '@/components/layout/Motion'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base, Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { circle } from '@/design-system/circle'
import { useActOnce } from '@/design-system/useActOnce'
import { useTranslate } from '@/i18n/useTranslate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { runAction } from '@/store/watch'
import { getLocale } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import { ACTIONS } from '../store/actions'
import type { RunningStopWatch } from '../store/records'
import {
  getRunningStopWatch,
  loadingStateSelector,
  selectSelectedDate,
} from '../store/timesheetSelectors'
import { formatSecondsToTimer } from '../timeFormats'
import { useElapsedSeconds } from './useElapsedSeconds'

/** The running time clock, for as long as one runs. */
export function WeekStopWatch() {
  const running = useAppSelector(getRunningStopWatch)
  return running && <Banner running={running} />
}

function Banner({ running }: { running: RunningStopWatch }) {
  // `project` may be absent. The banner then shows the text for internal activity in its place.
  const { id, project, activity, date } = running
  const translate = useTranslate()
  const language = useAppSelector(getLanguage)
  // While a stop is under way, the loading event is the clock's id as text. The comparison with
  // that id keeps other timesheet events from turning the button into a spinner.
  const isStopping = useAppSelector(state => loadingStateSelector(state).event === String(id))
  // The banner stays visible whichever day is selected. On a day other than the clock's own, its
  // date is added under the timer, such as "Mar 12" in English for 2025-03-12, as the time alone
  // would seem to belong to the selected day.
  const isOfOtherDay = useAppSelector(selectSelectedDate) !== date
  const seconds = useElapsedSeconds(running)
  const { timesheet, text, text_light_gray } = useOldThemedColors()
  // Passes the clock's own date and not the selected one, since the two can differ.
  const stop = useActOnce(() => runAction(ACTIONS.stopStopWatch(id, date)))

  return (
    <Motion
      kind="fadeIn"
      style={[styles.banner, { backgroundColor: timesheet.primary_transparent }]}
    >
      <Touchable
        accessibilityLabel={translate('A11Y_LABEL_STOP_STOP_WATCH')}
        aria-busy={isStopping}
        hitSlop={Base.spacing.xs}
        onPress={() => void stop()}
        style={[styles.button, { backgroundColor: timesheet.primary }]}
      >
        {isStopping ? (
          <ActivityIndicator {...decorative} size="small" color={PALETTE.WHITE} />
        ) : (
          <Icon
            iconSet="MaterialCommunityIcons"
            name="stop"
            size={Base.sizes.icon_small}
            color={PALETTE.WHITE}
          />
        )}
      </Touchable>
      <View style={styles.work}>
        <Text numberOfLines={1} style={[styles.project, { color: text }]}>
          {project?.displayName ?? translate('INTERNAL_ACTIVITY')}
        </Text>
        <Text numberOfLines={1} style={{ color: text }}>
          {activity.name}
        </Text>
      </View>
      <View style={styles.time}>
        <Text style={[styles.timer, { color: text }]}>{formatSecondsToTimer(seconds)}</Text>
        {isOfOtherDay && (
          <Text style={{ color: text_light_gray }}>
            {`${translate('FROM').toLowerCase()} ${dayjs(date).locale(getLocale(language)).format('MMM DD')}`}
          </Text>
        )}
      </View>
    </Motion>
  )
}

const { scale } = Mixins
const BUTTON = scale(30)

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: Base.spacing.md,
    paddingVertical: scale(10),
    paddingHorizontal: Base.spacing.lg,
  },
  button: circle(BUTTON),
  work: { flex: 1 },
  project: { fontSize: scale(14), fontWeight: FONT_WEIGHT.MEDIUM },
  time: { alignItems: 'flex-end' },
  timer: { fontSize: scale(18), fontWeight: FONT_WEIGHT.MEDIUM },
})

import { FONT_WEIGHT, PALETTE } from '@ldg/loomwright-shared'
import { ScrollView, StyleSheet, View } from 'react-native'
import { Motion } from '@/components/layout/Motion'
import { PullToRefresh } from '@/components/layout/PullToRefresh'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base, Mixins } from '@/components/theme'
import { useTranslate } from '@/i18n/useTranslate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { numberAsLocalizedString } from '@/utils/numbers'
import type { EditedItem } from '../../components/EditEntryModal'
import { MenuTouchable } from '../../components/MenuTouchable'
import { weekKey } from '../../dateKeys'
import { useTimesheetDayEntries } from '../../entryHooks'
import { getActivityColor } from '../../getActivityColor'
import { HOUR_HEIGHT } from '../../gridSizes'
import { keyOf } from '../../keyOf'
import type { DateKey, ShownEntry, TimesheetEntry } from '../../store/records'
import {
  colorsForCurrentEmployeeSelector,
  selectIsRefreshing,
  selectIsWeekRead,
} from '../../store/timesheetSelectors'
import { NoHours } from '../NoHours'

export type DayContentProps = {
  date: DateKey
  onRefresh: () => void
  onEntryPress: (entry: EditedItem) => void
  onEntryLongPress: (entry: ShownEntry) => void
}

/** The hours of a day, one below the other. */
export function DayContent({ date, onRefresh, onEntryPress, onEntryLongPress }: DayContentProps) {
  const entries = useTimesheetDayEntries(date)
  const isRefreshing = useAppSelector(selectIsRefreshing)
  const isRead = useAppSelector(selectIsWeekRead(weekKey(date)))
  return (
    <ScrollView
      style={styles.list}
      contentContainerStyle={styles.content}
      refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={onRefresh} />}
    >
      {isRead && !entries.length && <NoHours />}
      {entries.map((entry, index) => (
        <Motion key={keyOf(entry, index)} kind="slideInLeft" delay={index * 100}>
          <EntryRow
            entry={entry}
            onPress={() => onEntryPress(entry)}
            onLongPress={() => onEntryLongPress(entry)}
          />
        </Motion>
      ))}
    </ScrollView>
  )
}

type EntryRowProps = { entry: TimesheetEntry; onPress: () => void; onLongPress: () => void }

function EntryRow({ entry, onPress, onLongPress }: EntryRowProps) {
  const { id, project, activity, comment, hours, locked } = entry
  const translate = useTranslate()
  const language = useAppSelector(getLanguage)
  const colors = useAppSelector(colorsForCurrentEmployeeSelector)
  const background = getActivityColor(project, activity, colors)
  const color = Mixins.contrastColor(background)
  return (
    <MenuTouchable
      // One that is still being saved can't be changed yet.
      disabled={id < 1}
      onPress={onPress}
      onLongPress={onLongPress}
      style={[styles.row, { backgroundColor: background }]}
    >
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.project, { color }]}>
          {project?.displayName ?? translate('INTERNAL_ACTIVITY')}
        </Text>
        <Text numberOfLines={1} style={{ color }}>
          {activity.name}
        </Text>
        <Text numberOfLines={1} style={{ color }}>
          {comment}
        </Text>
      </View>
      {locked && (
        <Icon iconSet="MaterialIcons" name="lock" size={Base.sizes.icon_tiny} color={color} />
      )}
      <Text style={styles.hours}>{numberAsLocalizedString(hours, language)}</Text>
    </MenuTouchable>
  )
}

const { spacing } = Base
const { scale } = Mixins

const styles = StyleSheet.create({
  list: { flex: 1, marginTop: spacing.lg },
  // The last entry can be scrolled clear of the floating button.
  content: { rowGap: scale(10), paddingHorizontal: spacing.md, paddingBottom: scale(90) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: spacing.xs,
    height: HOUR_HEIGHT,
    paddingHorizontal: spacing.md,
    borderRadius: 8,
  },
  texts: { flex: 1, rowGap: 2 },
  project: { fontSize: scale(14), fontWeight: FONT_WEIGHT.MEDIUM },
  hours: {
    minWidth: scale(36),
    paddingVertical: spacing.xxs,
    paddingHorizontal: spacing.xs,
    borderRadius: spacing.sm,
    overflow: 'hidden',
    fontSize: scale(14),
    textAlign: 'center',
    color: PALETTE.BLACK,
    backgroundColor: PALETTE.WHITE,
  },
})

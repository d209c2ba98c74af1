import { FONT_WEIGHT, PALETTE } from '@ldg/loomwright-shared'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useToday } from '@/components/hooks/useToday'
import { Motion } from '@/components/layout/Motion'
import { PullToRefresh } from '@/components/layout/PullToRefresh'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base, Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useTranslate } from '@/i18n/useTranslate'
import { useAppSelector } from '@/store/hooks'
import { HourIndicator } from '../../components/HourIndicator'
import { HourLines } from '../../components/HourLines'
import { MenuTouchable } from '../../components/MenuTouchable'
import { useTimesheetEntriesWithStyles } from '../../entryHooks'
import { calcHeight, type PlacedGridItem } from '../../entryPlacement'
import { getActivityColor } from '../../getActivityColor'
import { DAY_VIEW_MAX_WIDTH, HOUR_HEIGHT_COMPACT, shareOf } from '../../gridSizes'
import { keyOf } from '../../keyOf'
import {
  colorsForCurrentEmployeeSelector,
  defaultStartTimeSelector,
  selectIsRefreshing,
} from '../../store/timesheetSelectors'
import { roundToTwoDecimals } from '../../timeFormats'
import { FreeHours } from '../FreeHours'
import { useGridScroll, useStartOfDay } from '../useGridScroll'
import type { DayContentProps } from './DayContent'

/** The hours of a day at their time of day. */
export function DayGridContent({
  date,
  onRefresh,
  onEntryPress,
  onEntryLongPress,
}: DayContentProps) {
  const items = useTimesheetEntriesWithStyles(date, false, useAppSelector(defaultStartTimeSelector))
  const isRefreshing = useAppSelector(selectIsRefreshing)
  const { border } = useOldThemedColors()

  const isToday = useToday() === date
  const startOfDay = useStartOfDay()
  const firstHour = items.length ? Math.min(...items.map(({ startHour }) => startHour)) : 8
  const scroll = useGridScroll(isToday ? startOfDay : (firstHour - 0.25) * HOUR_HEIGHT_COMPACT)

  return (
    <ScrollView
      {...scroll}
      style={styles.list}
      refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={onRefresh} />}
    >
      <FreeHours date={date} onHourPress={onEntryPress} style={styles.grid} markStyle={styles.mark}>
        <HourLines color={border} />
        {isToday && <HourIndicator />}
        {items.map((item, index) => (
          <Block
            key={keyOf(item, index)}
            item={item}
            onPress={() => onEntryPress(item)}
            onLongPress={() => onEntryLongPress(item)}
          />
        ))}
      </FreeHours>
    </ScrollView>
  )
}

type BlockProps = { item: PlacedGridItem; onPress: () => void; onLongPress: () => void }

function Block({ item, onPress, onLongPress }: BlockProps) {
  const { id, project, activity, hours, locked, left, width } = item
  const { background: gap } = useOldThemedColors()
  const colors = useAppSelector(colorsForCurrentEmployeeSelector)
  const background = getActivityColor(project, activity, colors)
  const color = Mixins.contrastColor(background)
  const isSmall = hours < 1.32
  return (
    <MenuTouchable
      // One that is still being saved can't be changed yet.
      disabled={id < 1}
      onPress={onPress}
      onLongPress={onLongPress}
      style={[
        styles.block,
        {
          ...calcHeight(item),
          left: shareOf(left),
          width: shareOf(width),
          borderColor: gap,
          backgroundColor: background,
        },
      ]}
    >
      <Motion kind="fadeIn" style={[styles.inside, isSmall && styles.smallInside]}>
        {isSmall ? (
          <SmallEntry item={item} color={color} />
        ) : (
          <NormalEntry item={item} color={color} />
        )}
        {locked && (
          <Icon
            iconSet="MaterialIcons"
            name="lock"
            size={Base.sizes.icon_tiny}
            color={color}
            style={!isSmall && styles.besideHours}
          />
        )}
        {!isSmall && !item.hideInfo && (
          // With a comma in either language.
          <Text style={styles.hours}>
            {String(roundToTwoDecimals(item.totalHours)).replace('.', ',')}
          </Text>
        )}
      </Motion>
    </MenuTouchable>
  )
}

type EntryTextProps = { item: PlacedGridItem; color: string }

function SmallEntry({ item: { project, activity }, color }: EntryTextProps) {
  const translate = useTranslate()
  return (
    <Text numberOfLines={1} style={[styles.texts, { color }]}>
      {`${project?.displayName ?? translate('INTERNAL_ACTIVITY')} - ${activity.name}`}
    </Text>
  )
}

function NormalEntry({ item: { project, activity, comment, hours }, color }: EntryTextProps) {
  const translate = useTranslate()
  return (
    <View style={styles.texts}>
      <Text numberOfLines={1} style={[styles.project, { color }]}>
        {project?.displayName ?? translate('INTERNAL_ACTIVITY')}
      </Text>
      <Text numberOfLines={1} style={{ color }}>
        {activity.name}
      </Text>
      {!!comment && hours > 1.99 && (
        <Text numberOfLines={1} style={{ color }}>
          {comment}
        </Text>
      )}
    </View>
  )
}

const { spacing } = Base

const styles = StyleSheet.create({
  list: { flex: 1, marginTop: spacing.lg },
  grid: { height: 24 * HOUR_HEIGHT_COMPACT + 24 },
  mark: { right: 0, width: shareOf(DAY_VIEW_MAX_WIDTH) },
  block: { position: 'absolute', borderWidth: 1, borderRadius: 8, overflow: 'hidden' },
  inside: {
    flex: 1,
    flexDirection: 'row',
    columnGap: spacing.xs,
    paddingVertical: spacing.xxs,
    paddingHorizontal: spacing.xs,
  },
  smallInside: { alignItems: 'center', paddingVertical: 0 },
  texts: { flex: 1 },
  project: { fontWeight: FONT_WEIGHT.MEDIUM },
  besideHours: { paddingVertical: spacing.xxs },
  hours: {
    alignSelf: 'flex-start',
    paddingVertical: spacing.xxs,
    paddingHorizontal: spacing.xs,
    borderRadius: spacing.sm,
    overflow: 'hidden',
    color: PALETTE.BLACK,
    backgroundColor: PALETTE.WHITE,
  },
})

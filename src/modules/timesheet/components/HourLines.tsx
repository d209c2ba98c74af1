import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Base, Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import {
  DAY_VIEW_MAX_WIDTH,
  GRID_LEFT_SIDE_WIDTH,
  HOUR_HEIGHT_COMPACT,
  shareOf,
} from '../gridSizes'
import { formatTime } from '../timeFormats'

const HOURS = Array.from({ length: 24 }, (_, hour) => hour)

/** The hours of a day and their lines, behind the blocks of an hour grid. */
export function HourLines({ color }: { color: string }) {
  const { text_light } = useOldThemedColors()
  return HOURS.map(hour => (
    <View
      key={hour}
      pointerEvents="none"
      style={[styles.hour, { top: HOUR_HEIGHT_COMPACT * hour, borderColor: color }]}
    >
      <Text style={[styles.label, { color: text_light }]}>{formatTime(hour)}:00</Text>
    </View>
  ))
}

const styles = StyleSheet.create({
  hour: {
    position: 'absolute',
    left: shareOf(GRID_LEFT_SIDE_WIDTH),
    right: 0,
    borderTopWidth: 1,
  },
  // Across its line.
  label: {
    position: 'absolute',
    top: -Base.spacing.sm / 2 - 1,
    left: shareOf(-GRID_LEFT_SIDE_WIDTH, DAY_VIEW_MAX_WIDTH),
    marginLeft: Base.spacing.lg,
    fontSize: Mixins.scale(12),
    lineHeight: Base.spacing.sm,
    textAlign: 'center',
  },
})

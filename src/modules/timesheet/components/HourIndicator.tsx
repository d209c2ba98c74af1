import { StyleSheet, View } from 'react-native'
import { useClock } from '@/components/hooks/useClock'
import { Colors } from '@/components/theme'
import dayjs from '@/utils/dayjs'
import { GRID_LEFT_SIDE_WIDTH, HOUR_HEIGHT_COMPACT, shareOf } from '../gridSizes'

/** The line of the present moment on an hour grid. */
export function HourIndicator() {
  const minutes = useClock(() => 60 * dayjs().hour() + dayjs().minute())
  return (
    <View
      testID="HourIndicator"
      pointerEvents="none"
      style={[styles.line, { top: (minutes / 60) * HOUR_HEIGHT_COMPACT }]}
    >
      <View style={styles.dot} />
    </View>
  )
}

const color = Colors.OLD_PALETTE.CORNFLOWER_500

const styles = StyleSheet.create({
  line: {
    position: 'absolute',
    left: shareOf(GRID_LEFT_SIDE_WIDTH),
    right: 0,
    height: 2,
    zIndex: 30,
    backgroundColor: color,
  },
  dot: {
    position: 'absolute',
    top: -3,
    left: -4,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: color,
  },
})

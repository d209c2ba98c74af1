import { FONT_SIZE, scale, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Pressable } from '@/design-system/components/Pressable'
import type { DayMarking } from '../vacationRanges'

type DayComponentProps = {
  /** Of the month. */
  day: number
  isToday: boolean
  marking?: DayMarking
  onPress: () => void
  accessibilityLabel: string
}

/** A day of the calendar, in a band with its neighbours where it belongs to a range. */
export function DayComponent({
  day,
  isToday,
  marking,
  onPress,
  accessibilityLabel,
}: DayComponentProps) {
  const { primary, text } = useThemedColors()
  const { startingDay: isOpening, endingDay: isClosing, color: backgroundColor } = marking ?? {}
  const isOutlined = marking !== undefined && !marking.disableTouchEvent
  const outline = isOutlined && { borderColor: primary, borderTopWidth: 1, borderBottomWidth: 1 }
  const color = isToday ? primary : (marking?.textColor ?? text)
  const half = (isEnd = false) => (
    <View style={[styles.half, !isEnd && [{ backgroundColor }, outline]]} />
  )

  return (
    <View style={styles.row}>
      {half(isOpening)}
      <Pressable
        role="button"
        aria-pressed={isOutlined}
        accessibilityLabel={accessibilityLabel}
        disabled={marking?.disableTouchEvent}
        onPress={onPress}
        style={({ pressed }) => [
          styles.day,
          { backgroundColor },
          outline,
          isOpening && [styles.opening, isOutlined && styles.leftEdge],
          isClosing && [styles.closing, isOutlined && styles.rightEdge],
          pressed && !marking && styles.pressed,
        ]}
      >
        <Text {...limited} style={[styles.number, { color }]}>
          {day}
        </Text>
      </Pressable>
      {half(isClosing)}
    </View>
  )
}

const SIZE = scale(40)
/** Larger ones would break the number in two, and the weeks would lie over each other. */
const limited = { maxFontSizeMultiplier: 1.3 }

const styles = StyleSheet.create({
  row: { flexDirection: 'row', width: '101%', height: SIZE },
  half: { flex: 1 },
  day: {
    width: SIZE,
    height: SIZE,
    marginHorizontal: -scale(1),
    alignItems: 'center',
    justifyContent: 'center',
  },
  opening: { borderTopLeftRadius: 40, borderBottomLeftRadius: 40 },
  closing: { borderTopRightRadius: 40, borderBottomRightRadius: 40 },
  leftEdge: { borderLeftWidth: 1 },
  rightEdge: { borderRightWidth: 1 },
  pressed: { opacity: 0.2 },
  number: { fontSize: FONT_SIZE.LG },
})

import {
  BORDER_RADIUS,
  FONT_SIZE,
  FONT_WEIGHT,
  scale,
  Skeleton,
  SPACING,
  useThemedColors,
} from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Pressable } from '@/design-system/components/Pressable'

type ColumnChartProps = {
  /** Stands under the columns. */
  axisDescription: string
  firstColumnValue: number
  secondColumnValue: number
  isSelected: boolean
  /** The height of one unit. */
  scaleFactor?: number
  loading: boolean
  /** What the columns show, for who can't see them. */
  accessibilityLabel: string
  testID: string
  onPress?: () => void
}

/** Two columns side by side, to choose among others. */
export function ColumnChart({
  axisDescription,
  firstColumnValue,
  secondColumnValue,
  isSelected,
  scaleFactor = 1,
  loading,
  accessibilityLabel,
  testID,
  onPress,
}: ColumnChartProps) {
  const { bar_graph: colors, text } = useThemedColors()
  if (loading) return <Skeleton style={styles.placeholder} />

  const track = {
    backgroundColor: isSelected ? colors.selected_column_background : colors.column_background,
  }
  // What is below zero has no height.
  const bar = (value: number, backgroundColor: string) => (
    <View style={[styles.track, track]}>
      <View style={[styles.bar, { height: Math.max(0, scaleFactor * value), backgroundColor }]} />
    </View>
  )
  return (
    <Pressable
      role="radio"
      aria-checked={isSelected}
      aria-label={accessibilityLabel}
      testID={testID}
      onPress={onPress}
      style={[
        styles.cell,
        { backgroundColor: isSelected ? colors.selected_background : colors.background },
      ]}
    >
      <View style={styles.columns}>
        {bar(firstColumnValue, colors.first_column)}
        {bar(secondColumnValue, colors.second_column)}
      </View>
      <Text style={[styles.label, { color: text }, isSelected && styles.selectedLabel]}>
        {axisDescription}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  placeholder: {
    width: scale(44),
    height: scale(156),
    marginHorizontal: SPACING.XS,
    borderRadius: BORDER_RADIUS.SM,
  },
  cell: {
    alignItems: 'center',
    marginHorizontal: SPACING.XS,
    padding: SPACING.SM,
    paddingBottom: SPACING.XS,
    borderRadius: BORDER_RADIUS.SM,
  },
  columns: { flexDirection: 'row', columnGap: SPACING.XS },
  track: {
    justifyContent: 'flex-end',
    width: SPACING.XS,
    height: 7 * SPACING.MD,
    overflow: 'hidden',
    borderRadius: scale(30),
  },
  bar: { borderRadius: scale(30) },
  label: { marginTop: SPACING.XS, fontSize: FONT_SIZE.XS, fontWeight: FONT_WEIGHT.REGULAR },
  selectedLabel: { fontWeight: FONT_WEIGHT.MEDIUM },
})

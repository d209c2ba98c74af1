import { BORDER_RADIUS, FONT_SIZE, scale, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { type ReactNode, useState } from 'react'
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Pressable } from '@/design-system/components/Pressable'
import { TEXT } from '@/i18n/texts'

type MultiSelectProps<Option> = {
  values: readonly Option[]
  /** The very records of `values` that are chosen. The caller adds and removes them. */
  selected: readonly Option[]
  title: string
  onItemPress: (option: Option, index: number) => void
  labelExtractor: (option: Option) => string
  /** `extra` holds the fill of a disabled option. */
  iconExtractor: (option: Option, extra: { fill?: ColorValue }) => ReactNode
  isDisabledExtractor?: (option: Option) => boolean
  isReadOnly?: boolean
  style?: StyleProp<ViewStyle>
}

const GAP = SPACING.SM

/** How many tiles share the row of this one: three, unless the last row has fewer. */
function countInRow(index: number, count: number) {
  if (count === 4) return 2
  const inLastRow = count % 3 || 3
  return index < count - inLastRow ? 3 : inLastRow
}

/** Tiles of which any number can be chosen, under a title that counts them. */
export function MultiSelect<Option>({
  values,
  selected,
  title,
  onItemPress,
  labelExtractor,
  iconExtractor,
  isDisabledExtractor,
  isReadOnly = false,
  style,
}: MultiSelectProps<Option>) {
  const { text, input } = useThemedColors()
  const [width, setWidth] = useState(0)
  return (
    <View role="group" aria-label={title} style={style}>
      <View style={styles.heading}>
        <Text style={[styles.title, { color: text }]}>{title}</Text>
        <Text
          textKey={TEXT.NR_OF_ITEMS_SELECTED}
          params={{ params: `${selected.length}/${values.length}` }}
          style={[styles.count, { color: text }]}
        />
      </View>
      <View style={styles.tiles} onLayout={event => setWidth(event.nativeEvent.layout.width)}>
        {values.map((option, index) => {
          const label = labelExtractor(option)
          const isDisabled = isDisabledExtractor?.(option) ?? false
          const inRow = countInRow(index, values.length)
          return (
            <MultiSelectItem
              key={label}
              label={label}
              icon={iconExtractor(option, isDisabled ? { fill: input.text_disabled } : {})}
              isSelected={selected.includes(option)}
              isDisabled={isDisabled}
              isReadOnly={isReadOnly}
              onPress={() => onItemPress(option, index)}
              // Rounded down, or the last one of a row would stand in the next.
              style={{ width: Math.max(0, Math.floor((width - GAP * (inRow - 1)) / inRow)) }}
            />
          )
        })}
      </View>
    </View>
  )
}

type MultiSelectItemProps = {
  label: string
  icon: ReactNode
  isSelected: boolean
  isDisabled: boolean
  isReadOnly: boolean
  onPress: () => void
  style: StyleProp<ViewStyle>
}

function MultiSelectItem({
  label,
  icon,
  isSelected,
  isDisabled,
  isReadOnly,
  onPress,
  style,
}: MultiSelectItemProps) {
  const { input, select } = useThemedColors()
  return (
    <Pressable
      role="checkbox"
      aria-checked={isSelected}
      aria-label={label}
      disabled={isDisabled || isReadOnly}
      onPress={onPress}
      style={[
        styles.tile,
        { backgroundColor: select.item_backgroud },
        isSelected && { backgroundColor: select.selected_item_background },
        isDisabled && { backgroundColor: input.background_disabled },
        style,
      ]}
    >
      {icon}
      <Text numberOfLines={1} style={[styles.label, isDisabled && { color: input.text_disabled }]}>
        {label}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    columnGap: SPACING.XS,
    marginBottom: SPACING.XS,
  },
  title: { flexShrink: 1, fontSize: FONT_SIZE.XS },
  count: { fontSize: FONT_SIZE.XXS },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
  tile: {
    height: scale(68),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BORDER_RADIUS.XXS,
  },
  label: { marginTop: SPACING.XXS, fontSize: FONT_SIZE.XS },
})

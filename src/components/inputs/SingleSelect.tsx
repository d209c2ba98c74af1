import { scale, useThemedColors } from '@ldg/loomwright-shared'
import { type ComponentRef, type ReactNode, useEffect, useRef, useState } from 'react'
import {
  type ColorValue,
  type LayoutRectangle,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import { Pressable } from '@/design-system/components/Pressable'
import type { TextEntry } from '@/i18n/texts'
import { useEntryText } from '../hooks/useEntryText'
import { Text } from '../layout/Text'
import { Base } from '../theme'

type SingleSelectProps<Item> = {
  data: readonly Item[]
  selected?: Item | null
  /** Whether the record is the chosen one. */
  compareFunction: (item: Item, selected: Item) => boolean
  /** The chip's text, which is its test id too. */
  labelExtractor: (item: Item) => string
  /** Draws what stands before the text; the overrides hold the fill of a disabled chip. */
  iconExtractor?: (item: Item, overrides: { fill?: ColorValue }) => ReactNode
  isDisabledExtractor?: (item: Item) => boolean
  isReadOnly?: boolean
  onSelect: (item: Item) => void
  titleKey?: TextEntry
  style?: StyleProp<ViewStyle>
  itemStyle?: StyleProp<ViewStyle>
}

/** A row of chips to choose one from. The chosen one stands in the middle. */
export function SingleSelect<Item>({
  data,
  selected,
  compareFunction,
  labelExtractor,
  iconExtractor,
  isDisabledExtractor,
  isReadOnly = false,
  onSelect,
  titleKey,
  style,
  itemStyle,
}: SingleSelectProps<Item>) {
  const { input, select, title } = useThemedColors()
  const textOf = useEntryText()
  const isNone = selected === undefined || selected === null
  const chosen = isNone ? -1 : data.findIndex(item => compareFunction(item, selected))
  const row = useCentredRow(Math.max(chosen, 0))

  return (
    <View style={[styles.container, style]}>
      {titleKey && <Text textKey={titleKey} style={[styles.title, { color: title }]} />}
      <ScrollView
        {...row.list}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        role="radiogroup"
        aria-label={textOf(titleKey) || undefined}
        style={styles.list}
        contentContainerStyle={styles.chips}
      >
        {data.map((item, index) => {
          const label = labelExtractor(item)
          const isChosen = index === chosen
          const isDisabled = isDisabledExtractor?.(item) ?? false
          const icon = iconExtractor?.(item, isDisabled ? { fill: input.text_disabled } : {})
          return (
            <Pressable
              key={label}
              testID={label}
              role="radio"
              aria-checked={isChosen}
              disabled={isDisabled || isReadOnly}
              onPress={() => onSelect(item)}
              onLayout={event => row.measure(index, event.nativeEvent.layout)}
              style={[
                styles.chip,
                { backgroundColor: select.item_backgroud },
                itemStyle,
                isDisabled && { backgroundColor: input.background_disabled },
                isChosen && { backgroundColor: select.selected_item_background },
              ]}
            >
              {!!icon && <View style={styles.icon}>{icon}</View>}
              <Text
                style={[styles.text, isDisabled && !isChosen && { color: input.text_disabled }]}
              >
                {label}
              </Text>
            </Pressable>
          )
        })}
      </ScrollView>
    </View>
  )
}

/** Keeps the chip of this index in the middle of its list, as far as the list reaches. */
function useCentredRow(index: number) {
  const list = useRef<ComponentRef<typeof ScrollView>>(null)
  const [width, setWidth] = useState(0)
  const [chips, setChips] = useState<Record<number, LayoutRectangle>>({})
  const hasOpened = useRef(false)

  const chip = chips[index]
  const middle = chip && width ? chip.x + chip.width / 2 - width / 2 : undefined
  useEffect(() => {
    if (middle === undefined) return
    list.current?.scrollTo({ x: Math.max(0, middle), animated: hasOpened.current })
    hasOpened.current = true
  }, [middle])

  return {
    list: {
      ref: list,
      onLayout: (event: { nativeEvent: { layout: LayoutRectangle } }) =>
        setWidth(event.nativeEvent.layout.width),
    },
    measure: (at: number, layout: LayoutRectangle) =>
      setChips(current => ({ ...current, [at]: layout })),
  }
}

const styles = StyleSheet.create({
  container: { paddingHorizontal: Base.spacing.md, marginVertical: scale(32) },
  title: { fontSize: scale(14), marginBottom: scale(14) },
  list: { marginHorizontal: -Base.spacing.md },
  chips: { paddingLeft: Base.spacing.md },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: scale(42),
    minWidth: scale(100),
    paddingHorizontal: Base.spacing.md,
    marginRight: Base.spacing.md,
    borderRadius: 100,
  },
  icon: { marginRight: Base.spacing.sm },
  text: { fontSize: scale(14) },
})

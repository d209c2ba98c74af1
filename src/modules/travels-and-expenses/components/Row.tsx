import {
  BORDER_RADIUS,
  FONT_SIZE,
  FONT_WEIGHT,
  scale,
  SPACING,
  Text,
  useThemedColors,
} from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Pressable } from '@/design-system/components/Pressable'

export type RowProps = {
  /** At the left edge. */
  avatar: ReactNode
  title: string
  description?: string
  total: string
  /** Under the total. */
  bottomRightText?: string
  /** How many lines the title may take. */
  numberOfLines?: number
  style?: StyleProp<ViewStyle>
  testId?: string
  onPress?: () => void
}

/** A line of a report or of a ranking: what it is at the left, what it comes to at the right. */
export function Row({
  avatar,
  title,
  description,
  total,
  bottomRightText,
  numberOfLines = 1,
  style,
  testId,
  onPress,
}: RowProps) {
  const { card, text } = useThemedColors()
  const small = (line?: string) =>
    !!line && (
      <Text numberOfLines={1} style={[styles.small, { color: card.description }]}>
        {line}
      </Text>
    )

  return (
    <Pressable
      testID={testId}
      onPress={onPress}
      role={onPress && 'button'}
      // One that only shows something leaves the focus to the others.
      tabIndex={onPress ? undefined : -1}
      style={({ pressed }) => [
        styles.row,
        { backgroundColor: pressed && onPress ? card.color_active : card.color_enabled },
        !onPress && styles.still,
        style,
      ]}
    >
      {avatar}
      <View style={styles.texts}>
        <Text numberOfLines={numberOfLines} style={[styles.title, { color: text }]}>
          {title}
        </Text>
        {small(description)}
      </View>
      <View style={styles.amounts}>
        <Text numberOfLines={1} style={[styles.total, { color: card.total }]}>
          {total}
        </Text>
        {small(bottomRightText)}
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: SPACING.SM,
    height: scale(64),
    paddingHorizontal: SPACING.SM,
    borderRadius: BORDER_RADIUS.XXS,
  },
  still: { cursor: 'auto' },
  texts: { flex: 1 },
  title: { fontSize: FONT_SIZE.XS, fontWeight: FONT_WEIGHT.MEDIUM },
  // A long amount is cut rather than the title pushed out.
  amounts: { maxWidth: '55%', alignItems: 'flex-end' },
  total: { fontSize: FONT_SIZE.XS },
  small: { marginTop: SPACING.XXS, fontSize: FONT_SIZE.XXS },
})

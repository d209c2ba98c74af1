import { Icon, PALETTE, useThemedColors } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { Icon as Glyph } from '@/components/media/Icon'
import { CIRCLE, RowWithCircle } from '@/components/rows/RowWithCircle'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { circle } from '@/design-system/circle'

type ApprovalRowProps = {
  title?: string
  amount: string
  /** `ApprovalLine`s under the title. */
  children: ReactNode
  /** In the circle, as long as the row isn't selected. */
  mark: ReactNode
  isSelected: boolean
  onOpen: () => void
  onSelect: () => void
  testID?: string
}

/** What waits for approval: pressed to look at it, or by its circle to decide on several at once. */
export function ApprovalRow({
  title,
  amount,
  children,
  mark,
  isSelected,
  onOpen,
  onSelect,
  testID,
}: ApprovalRowProps) {
  const { primary } = useThemedColors()
  const { text: color } = useOldThemedColors()
  return (
    <RowWithCircle
      testID={testID}
      onPress={onOpen}
      onLongPress={onSelect}
      style={[styles.row, { borderColor: isSelected ? primary : 'transparent' }]}
      circle={
        <Touchable
          role="checkbox"
          aria-checked={isSelected}
          accessibilityLabel={[title, amount].filter(Boolean).join(', ')}
          onPress={onSelect}
          style={styles.circle}
        >
          {isSelected ? <Icon iconType="CheckCircleIcon" fill={PALETTE.BLUE_100} /> : mark}
        </Touchable>
      }
    >
      <View style={styles.first}>
        <Text numberOfLines={1} style={[styles.title, { color }]}>
          {title}
        </Text>
        <Text numberOfLines={1} style={[styles.amount, { color }]}>
          {amount}
        </Text>
        <Glyph
          iconSet="MaterialIcons"
          name="keyboard-arrow-right"
          size={Base.sizes.icon}
          color={primary}
        />
      </View>
      {children}
    </RowWithCircle>
  )
}

type ApprovalLineProps = { children?: string; testID?: string }

/** A line of the row. An empty one keeps its place. */
export function ApprovalLine({ children, testID }: ApprovalLineProps) {
  const { text: color } = useOldThemedColors()
  return (
    <Text testID={testID} numberOfLines={1} style={[styles.line, { color }]}>
      {children}
    </Text>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'column',
    alignItems: 'stretch',
    rowGap: Base.spacing.xxs,
    borderWidth: 1,
  },
  first: { flexDirection: 'row', alignItems: 'center', columnGap: Base.spacing.xs },
  title: { flex: 1, fontSize: Base.fonts.m, fontWeight: '500' },
  amount: { fontSize: Base.fonts.s },
  line: { fontSize: Base.fonts.s },
  circle: {
    ...circle(CIRCLE),
    backgroundColor: PALETTE.BLUE_10,
  },
})

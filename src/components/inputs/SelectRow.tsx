import { Text } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { chosen } from '../access/chosen'
import { Icon } from '../media/Icon'
import { Base, Mixins, type OldThemedColorSet } from '../theme'

type SelectRowProps = {
  /** Handed down, since a long list has many rows to draw at once. */
  colors: OldThemedColorSet
  children: ReactNode
  onPress: () => void
  testID: string
  isSelected?: boolean
  /** A recent choice. */
  isHistory?: boolean
}

/**
 * One line of a select list. The list brings the background: with one of their own, rows that meet on
 * half a pixel would hide each other's lines.
 */
export function SelectRow({
  colors,
  children,
  onPress,
  testID,
  isSelected = false,
  isHistory = false,
}: SelectRowProps) {
  return (
    <Pressable
      {...chosen(isSelected)}
      accessibilityRole="button"
      testID={testID}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        { borderColor: colors.border },
        pressed && styles.pressed,
      ]}
    >
      {isHistory && (
        <Icon
          iconSet="MaterialIcons"
          name="history"
          size={Base.sizes.icon}
          color={colors.link}
          style={styles.history}
        />
      )}
      <Text
        numberOfLines={3}
        style={[styles.label, { color: isHistory ? colors.link : colors.title }]}
      >
        {children}
      </Text>
      {isSelected && (
        <Icon
          iconSet="MaterialIcons"
          name="check"
          testID="CheckIcon"
          size={Base.sizes.icon}
          color={colors.link}
        />
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: Mixins.scale(52),
    paddingVertical: Base.spacing.sm,
    paddingHorizontal: Base.spacing.lg,
    borderBottomWidth: 1,
  },
  pressed: { opacity: 0.5 },
  history: { marginRight: Mixins.scale(10) },
  label: { flex: 1, fontSize: Base.fonts.m },
})

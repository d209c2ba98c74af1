import { Text } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native'
import { Pressable, type PressableProps } from '@/design-system/components/Pressable'
import { MessageSeverity, type SeverityMessage } from '@/utils/messageSeverity'
import { Icon } from '../media/Icon'
import { Base, type OldThemedColorSet } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'

export type RowProps = {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  onPress?: () => void
  onLongPress?: () => void
  disabled?: boolean
  testID?: string
  /** Only a warning is shown, in a strip under the content. */
  message?: SeverityMessage
} & Pick<PressableProps, 'role' | 'aria-label' | 'aria-busy' | 'aria-checked'>

/** A pressable card as wide as the screen, for lists. */
export function Row({ children, style, message, ...press }: RowProps) {
  const colors = useOldThemedColors()
  const styles = createStyles(colors)
  const { width } = useWindowDimensions()
  const isPressable = !!(press.onPress ?? press.onLongPress)
  const isWarned = message?.severity === MessageSeverity.WARNING

  return (
    <Pressable
      role={isPressable ? 'button' : undefined}
      {...press}
      // A row that only shows something leaves the focus to what it holds.
      accessible={isPressable}
      tabIndex={isPressable ? undefined : -1}
      style={({ pressed }) => [
        styles.frame,
        { width: width - 2 * Base.spacing.md },
        isWarned ? styles.warned : [styles.row, style],
        isPressable ? pressed && styles.pressed : styles.still,
      ]}
    >
      {isWarned ? (
        <>
          <View style={[styles.content, style]}>{children}</View>
          <View style={styles.strip}>
            <Icon
              iconSet="MaterialCommunityIcons"
              name="exclamation-thick"
              testID="exclamation-thick"
              size={Base.sizes.icon}
              color={colors.validation.warning.icon}
            />
            <Text style={styles.message}>{message.text}</Text>
          </View>
        </>
      ) : (
        children
      )}
    </Pressable>
  )
}

export default Row

const createStyles = (colors: OldThemedColorSet) =>
  StyleSheet.create({
    frame: {
      alignSelf: 'center',
      backgroundColor: colors.surface,
      borderRadius: 4,
      marginVertical: Base.spacing.xxs,
    },
    row: { flexDirection: 'row', alignItems: 'center' },
    pressed: { opacity: 0.5 },
    still: { cursor: 'auto' },
    warned: {
      borderWidth: 1,
      borderColor: colors.validation.warning.border,
      marginBottom: Base.spacing.xs,
    },
    content: { paddingHorizontal: Base.spacing.md },
    strip: {
      flexDirection: 'row',
      alignItems: 'center',
      padding: Base.spacing.xs,
      gap: Base.spacing.xs,
      borderBottomLeftRadius: 4,
      borderBottomRightRadius: 4,
      backgroundColor: colors.validation.warning.background,
    },
    message: {
      flexShrink: 1,
      color: colors.validation.warning.text,
      fontSize: Base.spacing.sm,
    },
  })

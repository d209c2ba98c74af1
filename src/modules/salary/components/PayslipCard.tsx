import { SPACING } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { decorative } from '@/components/access/decorative'
import { Motion } from '@/components/layout/Motion'
import { Icon } from '@/components/media/Icon'
import { Base, Colors } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { Pressable } from '@/design-system/components/Pressable'

type PayslipCardProps = {
  onPress: () => void
  /** Its document is on the way. */
  isLoading: boolean
  disabled?: boolean
  /** A glyph of the icon font "MaterialCommunityIcons". */
  icon: string
  children: ReactNode
}

const RED = Colors.OLD_PALETTE.REDORANGE_500

/** A payslip or a year's compilation, which opens its document. */
export function PayslipCard({ onPress, isLoading, disabled, icon, children }: PayslipCardProps) {
  const { surface } = useOldThemedColors()
  return (
    <Motion kind="slideInUp" style={styles.frame}>
      <Pressable
        testID="payslip-card"
        role="button"
        aria-busy={isLoading}
        disabled={disabled}
        onPress={onPress}
        style={({ pressed }) => [
          styles.card,
          { backgroundColor: surface },
          pressed && styles.pressed,
        ]}
      >
        <Icon
          iconSet="MaterialCommunityIcons"
          name={icon}
          size={Base.sizes.icon_small}
          color={RED}
        />
        <View style={styles.content}>{children}</View>
        {isLoading && (
          <View
            testID="loading-payslip-card"
            style={[styles.overlay, { backgroundColor: surface }]}
          >
            <ActivityIndicator {...decorative} size="large" color={RED} />
          </View>
        )}
      </Pressable>
    </Motion>
  )
}

const styles = StyleSheet.create({
  frame: { marginHorizontal: SPACING.MD, marginBottom: 16 },
  card: {
    flexDirection: 'row',
    padding: SPACING.MD,
    borderRadius: Base.borderRadius.card,
    overflow: 'hidden',
  },
  pressed: { opacity: 0.5 },
  content: { flex: 1, marginLeft: SPACING.SM },
  overlay: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
})

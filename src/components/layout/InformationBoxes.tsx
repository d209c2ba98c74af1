import { useThemedColors } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Icon } from '../media/Icon'
import { Base } from '../theme'

export type ValidationLevel = 'error' | 'warning' | 'information' | 'success'

type InformationBoxesProps = {
  level: ValidationLevel
  icon?: ReactNode
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** A coloured box that tells the user something beside an icon. */
export function InformationBoxes({ level, icon, style, children }: InformationBoxesProps) {
  const { validation } = useThemedColors()
  return (
    <View style={[styles.box, { backgroundColor: validation[level].background }, style]}>
      {icon ?? (
        <Icon
          iconSet="MaterialIcons"
          name="error-outline"
          size={Base.sizes.icon}
          color={validation.error.icon}
          style={styles.icon}
        />
      )}
      <View style={styles.content}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    paddingVertical: Base.spacing.md,
    paddingRight: Base.spacing.xl,
    marginHorizontal: Base.spacing.md,
    borderRadius: Base.spacing.xs,
  },
  icon: { marginHorizontal: Base.spacing.sm },
  content: { flexShrink: 1 },
})

import { ICONS, PALETTE, Text } from '@ldg/loomwright-shared'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Base, Mixins } from '../theme'

type ValidationProps = { message: string; style?: StyleProp<ViewStyle> }

/** A yellow strip under a field, with a finished text. */
export function Validation({ message, style }: ValidationProps) {
  return (
    <View aria-live="polite" style={[styles.strip, style]}>
      <ICONS.WarningIcon
        width={Base.sizes.icon_small}
        height={Base.sizes.icon_small}
        fill={PALETTE.GREY_100}
      />
      <Text style={styles.message}>{message}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: Base.spacing.xs,
    paddingHorizontal: Base.spacing.sm,
    borderBottomLeftRadius: Mixins.scale(10),
    borderBottomRightRadius: Mixins.scale(10),
    backgroundColor: PALETTE.YELLOW_40,
  },
  message: {
    flex: 1,
    marginLeft: Base.spacing.sm,
    fontSize: Mixins.scale(14),
    color: PALETTE.GREY_100,
  },
})

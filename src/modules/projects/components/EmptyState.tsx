import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base, Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { circle } from '@/design-system/circle'
import { TEXT, type TextKey } from '@/i18n/texts'

/** In the place of a section's rows: why there are none. */
export function EmptyState({ textKey }: { textKey: TextKey }) {
  const { icon, text_light } = useOldThemedColors()
  return (
    <View style={styles.row}>
      <View style={[styles.circle, { borderColor: icon }]}>
        <Icon
          iconSet="MaterialIcons"
          name="info-outline"
          size={Base.sizes.icon_small}
          color={icon}
        />
      </View>
      <Text textKey={TEXT[textKey]} style={[styles.text, { color: text_light }]} />
    </View>
  )
}

const CIRCLE = Mixins.scale(32)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: Base.spacing.sm,
    padding: Base.spacing.md,
  },
  circle: {
    ...circle(CIRCLE),
    borderWidth: 1,
  },
  text: { flex: 1, fontSize: Base.fonts.s },
})

import {
  BORDER_RADIUS,
  FONT_SIZE,
  FONT_WEIGHT,
  Icon,
  PALETTE,
  SPACING,
  Text,
  useThemedColors,
} from '@ldg/loomwright-shared'
import type { ComponentProps } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { circle } from '@/design-system/circle'
import { Pressable } from '@/design-system/components/Pressable'
import type { TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'

type LinkCardProps = {
  icon: ComponentProps<typeof Icon>['iconType']
  title: TextKey
  onPress: () => void
  style?: StyleProp<ViewStyle>
}

/** A card that leads on from the review. */
export function LinkCard({ icon, title, onPress, style }: LinkCardProps) {
  const translate = useTranslate()
  const colors = useThemedColors()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [
        styles.card,
        { backgroundColor: colors.surface },
        style,
        pressed && styles.pressed,
      ]}
    >
      <View style={[styles.badge, { backgroundColor: colors.icon_background }]}>
        <Icon iconType={icon} fill={PALETTE.GREY_100} />
      </View>
      <Text style={[styles.title, { color: colors.text }]}>{translate(title)}</Text>
      <Icon iconType="ChevronRightIcon" />
    </Pressable>
  )
}

const BADGE_SIZE = 2 * SPACING.LG

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: SPACING.MD,
    marginHorizontal: SPACING.MD,
    marginBottom: SPACING.MD,
    padding: SPACING.MD,
    borderRadius: BORDER_RADIUS.XS,
  },
  pressed: { opacity: 0.5 },
  badge: circle(BADGE_SIZE),
  title: { flex: 1, fontSize: FONT_SIZE.MD, fontWeight: FONT_WEIGHT.REGULAR },
})

import { useThemedColors } from '@ldg/loomwright-shared'
import type { ReactElement, ReactNode } from 'react'
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Base } from '@/components/theme'

type InfoCardProps = { children: ReactNode; style?: StyleProp<ViewStyle> }

type ItemProps = {
  title: string
  /** A dash stands for none. */
  subtitle?: string
  icon: (look: { fill: ColorValue; height: number; width: number }) => ReactElement
  style?: StyleProp<ViewStyle>
}

/** A card with facts, each an `InfoCard.Item`, with an `InfoCard.Separator` between two of them. */
export function InfoCard({ children, style }: InfoCardProps) {
  const { surface: backgroundColor } = useThemedColors()
  return <View style={[styles.card, { backgroundColor }, style]}>{children}</View>
}

InfoCard.Item = function Item({ title, subtitle, icon, style }: ItemProps) {
  const { icon: fill, text, subtext } = useThemedColors()
  const size = Base.sizes.icon_small
  return (
    <View style={[styles.item, style]}>
      {icon({ fill, height: size, width: size })}
      <View style={styles.texts}>
        <Text style={[styles.title, { color: text }]}>{title}</Text>
        <Text style={[styles.subtitle, { color: subtext }]}>{subtitle || '-'}</Text>
      </View>
    </View>
  )
}

InfoCard.Separator = function Separator() {
  const { subtext: backgroundColor } = useThemedColors()
  return <View style={[styles.separator, { backgroundColor }]} />
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: Base.spacing.sm, borderRadius: Base.spacing.xs },
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: Base.spacing.sm,
    paddingVertical: Base.spacing.sm,
  },
  texts: { flex: 1, rowGap: 2 },
  title: { fontSize: Base.fonts.s },
  subtitle: { fontSize: Base.fonts.s },
  separator: { height: StyleSheet.hairlineWidth },
})

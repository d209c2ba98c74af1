import { FONT_WEIGHT, useThemedColors } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Base, Mixins } from '../theme'
import { Text } from './Text'

export type CardProps = {
  title?: string
  description?: ReactNode
  total?: string
  image?: ReactNode
  style?: StyleProp<ViewStyle>
  onPress?: () => void
  onLongPress?: () => void
}

/** A pressable tile: a picture, a title on one line, a description and a total. */
export function Card({ title, description, total, image, style, onPress, onLongPress }: CardProps) {
  const { card, text } = useThemedColors()
  return (
    <Pressable accessibilityRole="button" onPress={onPress} onLongPress={onLongPress}>
      {({ pressed }) => (
        <View
          style={[
            styles.box,
            { backgroundColor: pressed ? card.color_active : card.color_enabled },
            style,
          ]}
        >
          {image}
          <View style={styles.texts}>
            <Text numberOfLines={1} ellipsizeMode="tail" style={[styles.title, { color: text }]}>
              {title}
            </Text>
            {description}
            <Text style={[styles.total, { color: card.total }]}>{total}</Text>
          </View>
        </View>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  box: { borderRadius: Base.spacing.xs },
  texts: { marginHorizontal: Mixins.scale(14), marginBottom: Mixins.scale(14) },
  title: {
    marginTop: Mixins.scale(10),
    fontSize: Mixins.scale(14),
    lineHeight: Mixins.scale(18),
    fontWeight: FONT_WEIGHT.MEDIUM,
  },
  total: {
    marginTop: Mixins.scale(10),
    alignSelf: 'flex-end',
    fontSize: Mixins.scale(16),
    lineHeight: Mixins.scale(20),
  },
})

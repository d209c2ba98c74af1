import { FONT_WEIGHT, ICONS, useThemedColors } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { TEXT } from '@/i18n/texts'
import { fingerRoom } from '../access/fingerRoom'
import { Touchable } from '../buttons/Touchable'
import { useEntryText } from '../hooks/useEntryText'
import { Text } from '../layout/Text'
import { Base } from '../theme'

type InteractiveCardProps = { children?: ReactNode; style?: StyleProp<ViewStyle> }

/** A card with a title and items that can be pressed. */
export function InteractiveCard({ children, style }: InteractiveCardProps) {
  const { info_card } = useThemedColors()
  return (
    <View style={[styles.card, { backgroundColor: info_card.background }, style]}>{children}</View>
  )
}

type TitleProps = {
  title?: string
  /** Adds an edit icon. */
  onEditPress?: () => void
  numberOfLines?: number
  style?: StyleProp<TextStyle>
}

function Title({ title, onEditPress, numberOfLines = 3, style }: TitleProps) {
  const { text } = useThemedColors()
  const textOf = useEntryText()
  return (
    <View style={styles.heading}>
      <Text numberOfLines={numberOfLines} style={[styles.title, { color: text }, style]}>
        {title}
      </Text>
      {onEditPress && (
        <Touchable accessibilityLabel={textOf(TEXT.EDIT)} onPress={onEditPress} style={fingerRoom}>
          <ICONS.EditIcon width={Base.sizes.icon} height={Base.sizes.icon} fill={text} />
        </Touchable>
      )}
    </View>
  )
}

type ItemProps = InteractiveCardProps & { onPress?: () => void }

function Item({ children, style, onPress }: ItemProps) {
  return (
    <Touchable
      accessibilityRole={onPress ? 'button' : undefined}
      disabled={!onPress}
      onPress={onPress}
      style={[styles.item, style]}
    >
      {children}
    </Touchable>
  )
}

InteractiveCard.Title = Title
InteractiveCard.Item = Item

const styles = StyleSheet.create({
  card: { borderRadius: Base.spacing.sm, padding: Base.spacing.md },
  heading: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginBottom: Base.spacing.xxs,
  },
  title: { flexShrink: 1, fontSize: Base.fonts.m, fontWeight: FONT_WEIGHT.MEDIUM },
  // The space between two items is part of what a finger can press.
  item: { ...fingerRoom, marginTop: 0 },
})

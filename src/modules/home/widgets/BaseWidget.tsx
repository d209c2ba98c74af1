import { useThemedColors } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import type { TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { baseWidgetStyles } from './widgetStyles'

export type BaseWidgetProps = {
  /** A small card takes half a row of the overview, a large one the whole row. */
  size?: 'small' | 'large'
  title?: TextKey
  /** Stands beside the title, and only there. */
  icon?: ReactNode
  /** Makes the icon a control of its own, which answers also on a disabled card. */
  iconPress?: () => void
  /** What a screen reader calls that control. */
  iconLabel?: string
  onPress?: () => void
  disabled?: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** A card of the overview: a title, and a figure of the user's own. */
export function BaseWidget({
  size = 'large',
  title,
  icon,
  iconPress,
  iconLabel,
  onPress,
  disabled = false,
  style,
  children,
}: BaseWidgetProps) {
  const translate = useTranslate()
  const styles = baseWidgetStyles(useThemedColors())
  const isSmall = size === 'small'
  const hasControl = title !== undefined && iconPress !== undefined
  const cardStyle = [styles.card, isSmall && styles.smallCard, style]

  const content = (
    <>
      {title && (
        <View style={styles.titleRow}>
          <Text style={[styles.title, hasControl && styles.titleBesideControl]}>
            {translate(title)}
          </Text>
          {!hasControl && icon}
        </View>
      )}
      {isSmall ? children : <View style={styles.largeContent}>{children}</View>}
    </>
  )

  return (
    <View style={isSmall ? styles.small : styles.large}>
      {onPress ? (
        <Touchable onPress={onPress} disabled={disabled} style={cardStyle}>
          {content}
        </Touchable>
      ) : (
        <View style={cardStyle}>{content}</View>
      )}
      {hasControl && (
        // Over the card, not inside it: a screen reader can't tell a button within a button.
        <Touchable
          onPress={iconPress}
          accessibilityLabel={iconLabel}
          hitSlop={8}
          style={styles.iconControl}
        >
          {icon}
        </Touchable>
      )}
    </View>
  )
}

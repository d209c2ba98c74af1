import { Children, type ReactNode, Suspense } from 'react'
import {
  type Animated,
  Text as PlatformText,
  type StyleProp,
  StyleSheet,
  type TextProps as PlatformTextProps,
  type TextStyle,
} from 'react-native'
import { FONT_FAMILY } from '@/design-system/fontFamily'
import type { TextEntry } from '@/i18n/texts'
import type { TextParams } from '@/i18n/translate'
import { useEntryText } from '../hooks/useEntryText'
import { Colors, Mixins } from '../theme'
import { lazyPart } from './lazyPart'

export type TextProps = Omit<PlatformTextProps, 'style' | 'allowFontScaling'> & {
  /** Wins over the children. */
  textKey?: TextEntry
  params?: TextParams
  uppercase?: boolean
  /** Draws a text whose `animatedStyle`, in place of `style`, may hold animated values. */
  animated?: boolean
  animatedStyle?: Animated.WithAnimatedValue<StyleProp<TextStyle>>
  style?: StyleProp<TextStyle>
  children?: ReactNode
}

/** Animations bring the browser all of the toolkit's lists, for which no other text should wait. */
const AnimatedText = lazyPart(() => import('./AnimatedText'), 'AnimatedText')

/** Every text that a user reads: an entry of the text table in the session's language, or plain content. */
export function Text({
  textKey,
  children,
  params,
  uppercase = false,
  animated = false,
  animatedStyle,
  style,
  ...rest
}: TextProps) {
  const textOf = useEntryText()
  const parts = Children.toArray(children)
  const plain = parts.filter(part => typeof part === 'string' || typeof part === 'number')

  let content = children
  if (textKey || plain.length === parts.length) {
    const text = textOf(textKey, plain.join(''), params)
    content = uppercase ? text.toUpperCase() : text
  }

  const plainText = (
    <PlatformText {...rest} allowFontScaling style={[styles.text, style]}>
      {content}
    </PlatformText>
  )
  if (!animated) return plainText
  return (
    <Suspense fallback={plainText}>
      <AnimatedText {...rest} allowFontScaling style={[styles.text, animatedStyle]}>
        {content}
      </AnimatedText>
    </Suspense>
  )
}

export default Text

const styles = StyleSheet.create({
  text: {
    fontSize: Mixins.scale(12),
    color: Colors.OLD_DEFAULT_COLORS.text,
    fontFamily: FONT_FAMILY,
  },
})

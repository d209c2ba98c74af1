import { useWindowDimensions } from 'react-native'
import { Text, type TextProps } from '@/components/layout/Text'

/** A text in a place of fixed size: it stays as large whatever the phone's font setting. */
export function FixedFontSizeText({ fontSize, style, ...text }: TextProps & { fontSize: number }) {
  const { fontScale } = useWindowDimensions()
  return <Text {...text} style={[style, { fontSize: fontSize / fontScale }]} />
}

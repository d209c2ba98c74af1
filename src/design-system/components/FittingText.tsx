import { Text, type TextProps } from './Text'

/** One line whose letters shrink until it fits the width. */
export function FittingText(props: TextProps) {
  return <Text {...props} numberOfLines={1} adjustsFontSizeToFit />
}

import type { ComponentProps } from 'react'
import { StyleSheet, Text as ToolkitText } from 'react-native'
import { defaultColors } from '../colors'
import { FONT_FAMILY } from '../fontFamily'
import { FONT_SIZE } from '../sizes'

export type TextProps = ComponentProps<typeof ToolkitText>

/** Shows its children as they are; the caller's style goes over the base style. */
export function Text({ style, ...props }: TextProps) {
  return <ToolkitText {...props} style={[styles.base, style]} />
}

const styles = StyleSheet.create({
  base: { fontSize: FONT_SIZE.XXS, color: defaultColors.text, fontFamily: FONT_FAMILY },
})

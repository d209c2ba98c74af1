import { Text } from '@ldg/loomwright-shared'
import { useLayoutEffect, useRef } from 'react'
import { StyleSheet, type TextInstance } from 'react-native'
import { useAnimatedReaction } from 'react-native-reanimated'
import type { AnimatedTextInputProps } from './AnimatedTextInput'

/** A text that changes without a drawing. */
export function AnimatedTextInput({ text, style }: AnimatedTextInputProps) {
  const line = useRef<TextInstance>(null)
  const write = (current: string) => {
    const node = line.current as unknown as HTMLElement | null
    if (node) node.textContent = current
  }
  useLayoutEffect(() => write(text.get()))
  useAnimatedReaction(() => text.get(), write)
  return <Text ref={line} style={[styles.text, style]} />
}

const styles = StyleSheet.create({ text: { textAlign: 'center' } })

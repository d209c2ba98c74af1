import { StyleSheet, View, type ViewStyle } from 'react-native'
import { useLegacyThemedColors } from '../theme'
import type { SkeletonProps } from './Skeleton'

/** The browser pulses by itself, so that many placeholders don't slow what they wait for. */
export function Skeleton({ style }: SkeletonProps) {
  const colors = useLegacyThemedColors()
  return <View style={[styles.pulse, { backgroundColor: colors.detail }, style]} />
}

const styles = StyleSheet.create({
  pulse: {
    opacity: 0.3,
    animationKeyframes: { '0%, 100%': { opacity: 0.3 }, '38.46%': { opacity: 1 } },
    animationDuration: '1300ms',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  } as ViewStyle,
})

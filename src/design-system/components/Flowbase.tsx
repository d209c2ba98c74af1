/*
 * Fills the screen with a background colour and pads its children by the device's insets.
 */
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLegacyThemedColors } from '../theme'

/** The background of a full-screen flow; its content stays inside the safe area. */
export function Flowbase({
  children,
  backgroundColor,
}: {
  children?: ReactNode
  /**
   * Falls back to the theme's flow background when left out.
   */
  backgroundColor?: string
}) {
  const colors = useLegacyThemedColors()
  // Applied as padding and not as margin, so the colour still reaches the edges behind a notch or
  // a system bar.
  const { top, right, bottom, left } = useSafeAreaInsets()

  return (
    <View
      style={{
        flex: 1,
        paddingTop: top,
        paddingRight: right,
        paddingBottom: bottom,
        paddingLeft: left,
        backgroundColor: backgroundColor ?? colors.feedbackFlow.background,
      }}
    >
      {children}
    </View>
  )
}

import { useState } from 'react'
import { ScrollView, type ScrollViewProps, StyleSheet } from 'react-native'

/** As high as its content, as far as there is room; only then does it scroll. */
export function FittingScrollView({ style, ...props }: ScrollViewProps) {
  const [contentHeight, setContentHeight] = useState(0)
  const [roomHeight, setRoomHeight] = useState(0)
  const isTooHigh = contentHeight > roomHeight
  return (
    <ScrollView
      nestedScrollEnabled
      bounces={false}
      overScrollMode="never"
      {...props}
      // Content that fits leaves a swipe to what lies around it; the rest is scrolled by keys too.
      scrollEnabled={isTooHigh}
      tabIndex={isTooHigh ? 0 : undefined}
      onLayout={event => setRoomHeight(Math.ceil(event.nativeEvent.layout.height))}
      onContentSizeChange={(_, height) => setContentHeight(Math.floor(height))}
      style={[styles.view, style]}
    />
  )
}

const styles = StyleSheet.create({ view: { flexGrow: 0, flexShrink: 1 } })

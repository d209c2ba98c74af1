import { type ComponentProps, type ComponentRef, useEffect, useRef, useState } from 'react'
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native'

/**
 * Gives up as much of its room as the keyboard covers, wherever on the screen it stands. Android then
 * brings the field in use into view by itself.
 */
export function KeyboardScrollView(props: ComponentProps<typeof ScrollView>) {
  const room = useRef<ComponentRef<typeof View>>(null)
  const [keyboardTop, setKeyboardTop] = useState(Infinity)
  const [bottom, setBottom] = useState(0)

  const measure = () =>
    room.current?.measureInWindow((_x, y, _width, height) => setBottom(y + height))
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => {
        setKeyboardTop(endCoordinates.screenY)
        measure()
      }),
      Keyboard.addListener('keyboardDidHide', () => setKeyboardTop(Infinity)),
    ]
    return () => subscriptions.forEach(subscription => subscription.remove())
  }, [])

  return (
    <View
      ref={room}
      // Tabs below it go while the keyboard is shown.
      onLayout={measure}
      style={[styles.room, { paddingBottom: Math.max(bottom - keyboardTop, 0) }]}
    >
      <ScrollView keyboardShouldPersistTaps="handled" {...props} />
    </View>
  )
}

const styles = StyleSheet.create({ room: { flex: 1 } })

import { useEffect, useState } from 'react'
import { Keyboard, Platform } from 'react-native'

// Android tells of its keyboard once it stands, iOS before it moves.
const [SHOWN, HIDDEN] =
  Platform.OS === 'android'
    ? (['keyboardDidShow', 'keyboardDidHide'] as const)
    : (['keyboardWillShow', 'keyboardWillHide'] as const)

/** Whether the on-screen keyboard is shown, a function that closes it, and its height. */
export function useKeyboard(): [isVisible: boolean, close: () => void, height: number] {
  const [isVisible, setVisible] = useState(false)
  const [height, setHeight] = useState(0)

  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener(SHOWN, event => {
        setVisible(true)
        setHeight(event.endCoordinates.height)
      }),
      Keyboard.addListener(HIDDEN, () => {
        setVisible(false)
        setHeight(0)
      }),
    ]
    return () => subscriptions.forEach(subscription => subscription.remove())
  }, [])

  const close = () => {
    Keyboard.dismiss()
    setVisible(false)
  }
  return [isVisible, close, height]
}

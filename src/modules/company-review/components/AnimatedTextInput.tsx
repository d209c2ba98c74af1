import { FONT_FAMILY } from '@ldg/loomwright-shared'
import { type StyleProp, StyleSheet, TextInput, type TextStyle } from 'react-native'
import Animated, { type SharedValue, useAnimatedProps } from 'react-native-reanimated'

export type AnimatedTextInputProps = { text: SharedValue<string>; style?: StyleProp<TextStyle> }

const Field = Animated.createAnimatedComponent(TextInput)

/** A text that changes without a drawing. On phones only a field can; nobody types into this one. */
export function AnimatedTextInput({ text, style }: AnimatedTextInputProps) {
  const animatedProps = useAnimatedProps(
    () => ({ text: text.get(), defaultValue: text.get() }) as object,
  )
  return (
    <Field
      editable={false}
      accessibilityRole="text"
      underlineColorAndroid="transparent"
      animatedProps={animatedProps}
      style={[animatedTextStyles.text, style]}
    />
  )
}

const animatedTextStyles = StyleSheet.create({
  text: {
    marginVertical: 0,
    paddingVertical: 0,
    fontFamily: FONT_FAMILY,
    textAlign: 'center',
    pointerEvents: 'none',
  },
})

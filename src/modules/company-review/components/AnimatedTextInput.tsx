import { FONT_FAMILY } from '@ldg/loomwright-shared'
import { Platform, type StyleProp, StyleSheet, TextInput, type TextStyle } from 'react-native'
import Animated, { type SharedValue, useAnimatedProps } from 'react-native-reanimated'

export type AnimatedTextInputProps = { text: SharedValue<string>; style?: StyleProp<TextStyle> }

const Field = Animated.createAnimatedComponent(TextInput)

/** An iPhone makes a field as wide as the text that it held before, but as wide as its present placeholder. */
const isPlaceholder = Platform.OS === 'ios'

/** A text that changes without a drawing. On phones only a field can; nobody types into this one. */
export function AnimatedTextInput({ text, style }: AnimatedTextInputProps) {
  const animatedProps = useAnimatedProps(() => {
    const current = text.get()
    return (
      isPlaceholder ? { placeholder: current } : { text: current, defaultValue: current }
    ) as object
  })
  return (
    <Field
      editable={false}
      accessibilityRole="text"
      underlineColorAndroid="transparent"
      animatedProps={animatedProps}
      placeholderTextColor={StyleSheet.flatten(style)?.color}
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

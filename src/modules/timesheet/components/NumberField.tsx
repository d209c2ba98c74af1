import { FONT_FAMILY, useThemedColors } from '@ldg/loomwright-shared'
import { type ComponentRef, type Ref, useState } from 'react'
import { StyleSheet, TextInput, type TextInputProps } from 'react-native'
import { FIELD_FONT_SIZE } from '@/components/inputs/fieldFontSize'
import { useKeyboardAppearance } from '@/components/inputs/useKeyboardAppearance'
import { useSelectAll } from '@/components/inputs/useSelectAll'
import { Mixins } from '@/components/theme'
import { withPlainDigits } from '@/utils/numbers'

type NumberFieldProps = Omit<TextInputProps, 'style' | 'onFocus' | 'onBlur'> & {
  onFocus?: () => void
  onBlur?: () => void
  isLarge?: boolean
  ref?: Ref<ComponentRef<typeof TextInput>>
}

/** A small box for a short number, which typing replaces. */
export function NumberField({
  onChangeText,
  onFocus,
  onBlur,
  isLarge = false,
  editable = true,
  ...props
}: NumberFieldProps) {
  const { input, text, primary } = useThemedColors()
  const [isFocused, setFocused] = useState(false)
  const { onFocus: selectAll, ...rest } = useSelectAll()
  return (
    <TextInput
      {...rest}
      {...props}
      // Two digits fit the box.
      maxFontSizeMultiplier={1.6}
      keyboardType="number-pad"
      keyboardAppearance={useKeyboardAppearance()}
      editable={editable}
      onChangeText={typed => onChangeText?.(withPlainDigits(typed))}
      onFocus={event => {
        setFocused(true)
        onFocus?.()
        selectAll?.(event)
      }}
      onBlur={() => {
        setFocused(false)
        onBlur?.()
      }}
      style={[
        styles.box,
        isLarge && styles.large,
        { backgroundColor: input.background, color: text },
        isFocused && { borderColor: primary },
        !editable && styles.disabled,
      ]}
    />
  )
}

const styles = StyleSheet.create({
  box: {
    width: Mixins.scale(48),
    height: Mixins.scale(48),
    padding: 0,
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: Mixins.scale(4),
    // The border shows the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
    textAlign: 'center',
    fontFamily: FONT_FAMILY,
    fontSize: FIELD_FONT_SIZE,
  },
  large: { fontSize: Math.max(FIELD_FONT_SIZE, Mixins.scale(20)) },
  disabled: { opacity: 0.3 },
})

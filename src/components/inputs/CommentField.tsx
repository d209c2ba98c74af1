import { FONT_FAMILY, scale, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { type StyleProp, StyleSheet, TextInput, View, type ViewStyle } from 'react-native'
import type { TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { Icon } from '../media/Icon'
import { Base } from '../theme'
import { FIELD_FONT_SIZE } from './fieldFontSize'
import { growing } from './growing'
import { useKeyboardAppearance } from './useKeyboardAppearance'

type CommentFieldProps = {
  comment?: string
  onChangeComment?: (comment: string) => void
  onCommentFocus?: () => void
  isEditable?: boolean
  /** The name of the key whose text is the placeholder. */
  title?: TextKey
  testID?: string
  style?: StyleProp<ViewStyle>
}

/** A field of several lines that grows with its text. */
export function CommentField({
  comment,
  onChangeComment,
  onCommentFocus,
  isEditable = true,
  title = 'ADD_NOTES',
  testID,
  style,
}: CommentFieldProps) {
  const { input, text, primary } = useThemedColors()
  const [isFocused, setFocused] = useState(false)
  const placeholder = useTranslate()(title)
  return (
    <View
      style={[
        styles.box,
        { backgroundColor: input.background, borderColor: isFocused ? primary : 'transparent' },
        style,
      ]}
    >
      <Icon
        iconSet="MaterialCommunityIcons"
        name="format-align-left"
        size={Base.sizes.icon_small}
        color={input.icon}
      />
      <TextInput
        multiline
        keyboardAppearance={useKeyboardAppearance()}
        scrollEnabled={false}
        value={comment}
        onChangeText={onChangeComment}
        onFocus={() => {
          setFocused(true)
          onCommentFocus?.()
        }}
        onBlur={() => setFocused(false)}
        editable={isEditable}
        placeholder={placeholder}
        placeholderTextColor={text}
        accessibilityLabel={placeholder}
        testID={testID}
        style={[styles.field, growing, { color: text }]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    borderWidth: 1,
    borderRadius: scale(5),
    paddingHorizontal: SPACING.SM,
    paddingTop: SPACING.MD,
    paddingBottom: scale(14),
  },
  field: {
    flex: 1,
    minHeight: scale(85),
    marginLeft: SPACING.LG,
    padding: 0,
    // The border shows the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
    fontFamily: FONT_FAMILY,
    fontSize: FIELD_FONT_SIZE,
    textAlignVertical: 'top',
  },
})

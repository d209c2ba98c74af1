import {
  BORDER_RADIUS,
  FONT_SIZE,
  scale,
  SegmentedButton,
  SPACING,
  useThemedColors,
} from '@ldg/loomwright-shared'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Text } from '@/components/layout/Text'
import type { TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'

type RowWithMultiSelectProps<Value extends string> = {
  labelKey: TextKey
  options: readonly { textKey: TextKey; value: Value }[]
  value: Value
  onPress: (value: Value) => void
  isLoading?: boolean
  containerStyle?: StyleProp<ViewStyle>
  switchContainerStyle?: StyleProp<ViewStyle>
}

/** A card of the settings with a few choices side by side. */
export function RowWithMultiSelect<Value extends string>({
  labelKey,
  options,
  value,
  onPress,
  isLoading,
  containerStyle,
  switchContainerStyle,
}: RowWithMultiSelectProps<Value>) {
  const { surface, text } = useThemedColors()
  const translate = useTranslate()
  return (
    <View
      role="group"
      aria-label={translate(labelKey)}
      style={[styles.card, { backgroundColor: surface }, containerStyle]}
    >
      <Text style={[styles.label, { color: text }]}>{translate(labelKey)}</Text>
      <SegmentedButton
        options={options.map(option => ({
          label: translate(option.textKey),
          value: option.value,
        }))}
        selectedValue={value}
        onValueChange={onPress}
        isLoading={isLoading}
        containerStyle={switchContainerStyle}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    height: scale(64),
    paddingHorizontal: SPACING.MD,
    borderRadius: BORDER_RADIUS.XXS,
  },
  label: { flex: 1, marginRight: SPACING.XS, fontSize: FONT_SIZE.XS },
})

/*
 * Draws a row of options that behaves as a radio group. The chosen value lives with the caller: a
 * press reports the option's value, and the highlight moves only once the caller passes that value
 * back in. Disabled and loading apply to the whole group, and either one blocks presses on all
 * options.
 */
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { BORDER_RADIUS, FONT_SIZE, FONT_WEIGHT, scale, SPACING } from '../sizes'
import { useLegacyThemedColors } from '../theme'
import { hitSlopFor } from './hitSlopFor'
import { Pressable } from './Pressable'
import { Text } from './Text'

type OptionValue = string | number | boolean

/**
 * Value and label together form the React key, so no two options in a group may share both.
 */
type SegmentedOption<Value extends OptionValue> = { label: string; value: Value; testID?: string }

type SegmentedButtonProps<Value extends OptionValue> = {
  options: SegmentedOption<Value>[]
  /**
   * Compared strictly, so the number 1 doesn't select an option whose value is the text "1". A
   * value that matches no option leaves them all unselected.
   */
  selectedValue: Value
  onValueChange: (value: Value) => void
  disabled?: boolean
  isLoading?: boolean
  containerStyle?: StyleProp<ViewStyle>
}

const TRACK_HEIGHT = scale(38)
/**
 * Based on the height of an item, which is the track less the margin above and below: a track of
 * 38 with margins of 2 would leave 34.
 */
const REACH = hitSlopFor(TRACK_HEIGHT - 2 * SPACING.XXS)

/** A track of options of which one is chosen. The caller keeps the chosen value. */
export function SegmentedButton<Value extends OptionValue>({
  options,
  selectedValue,
  onValueChange,
  disabled = false,
  isLoading = false,
  containerStyle,
}: SegmentedButtonProps<Value>) {
  const colors = useLegacyThemedColors()

  return (
    <View
      style={[styles.track, { backgroundColor: colors.switch }, containerStyle]}
      role="radiogroup"
    >
      {options.map(option => (
        <SegmentedButtonItem
          key={`${option.value}-${option.label}`}
          {...option}
          isSelected={option.value === selectedValue}
          onPress={() => onValueChange(option.value)}
          disabled={disabled}
          isLoading={isLoading}
        />
      ))}
    </View>
  )
}

/**
 * The value is needed here only for the default test id; the press handler already has it bound.
 */
type SegmentedButtonItemProps = SegmentedOption<OptionValue> & {
  isSelected: boolean
  onPress: () => void
  disabled: boolean
  isLoading: boolean
}

function SegmentedButtonItem({
  label,
  value,
  testID = `Segmented_Button_Item_${value}`,
  isSelected,
  onPress,
  disabled,
  isLoading,
}: SegmentedButtonItemProps) {
  const colors = useLegacyThemedColors()

  // The chosen option gets no handler but isn't disabled, so it keeps its full opacity and its
  // radio state. The extra reach goes only up and down, because the neighbouring options lie to
  // the sides. While loading, a spinner replaces the visible label, and aria-label still names the
  // option.
  return (
    <Pressable
      style={[
        styles.item,
        { backgroundColor: isSelected ? colors.input.background : colors.switch },
        disabled && styles.disabled,
      ]}
      hitSlop={{ top: REACH, bottom: REACH }}
      onPress={isSelected ? undefined : onPress}
      disabled={disabled || isLoading}
      role="radio"
      aria-checked={isSelected}
      aria-label={label}
      testID={testID}
    >
      {isLoading ? (
        <ActivityIndicator size="small" color={colors.text} aria-hidden />
      ) : (
        <Text
          style={[styles.label, { color: colors.text }, isSelected && styles.selectedLabel]}
          numberOfLines={1}
        >
          {label}
        </Text>
      )}
    </Pressable>
  )
}

/**
 * Items share the track's width equally, whatever the length of their labels. Their margin lets
 * the track show around the chosen one.
 */
const styles = StyleSheet.create({
  track: { height: TRACK_HEIGHT, flexDirection: 'row', borderRadius: BORDER_RADIUS.XXL },
  item: {
    flex: 1,
    margin: SPACING.XXS,
    borderRadius: BORDER_RADIUS.XXL,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { fontSize: FONT_SIZE.XXS },
  selectedLabel: { fontWeight: FONT_WEIGHT.MEDIUM },
  disabled: { opacity: 0.3 },
})

import { useThemedColors } from '@ldg/loomwright-shared'
import { View } from 'react-native'
import type { SliderProps } from './Slider'

/** The browser's own, which takes keys too. */
export function Slider({
  value,
  maximumValue,
  onValueChange,
  accessibilityLabel,
  style,
}: SliderProps) {
  const { primary } = useThemedColors()
  return (
    <View style={style}>
      <input
        type="range"
        min={0}
        max={maximumValue}
        value={value}
        onChange={event => onValueChange(Number(event.target.value))}
        aria-label={accessibilityLabel}
        style={{ width: '100%', height: 40, margin: 0, accentColor: primary }}
      />
    </View>
  )
}

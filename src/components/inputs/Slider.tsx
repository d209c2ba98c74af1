import { PALETTE, useThemedColors } from '@ldg/loomwright-shared'
import PlatformSlider from '@react-native-community/slider'
import type { StyleProp, ViewStyle } from 'react-native'

export type SliderProps = {
  value: number
  /** It begins at 0 and takes whole steps. */
  maximumValue: number
  onValueChange: (value: number) => void
  accessibilityLabel: string
  style?: StyleProp<ViewStyle>
}

/** Chooses a number by a knob on a line; a tap on the line moves it there. */
export function Slider(props: SliderProps) {
  const { primary } = useThemedColors()
  return (
    <PlatformSlider
      {...props}
      minimumValue={0}
      step={1}
      tapToSeek
      minimumTrackTintColor={primary}
      maximumTrackTintColor={PALETTE.GREY_40}
    />
  )
}

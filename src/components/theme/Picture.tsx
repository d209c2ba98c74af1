import { Image } from 'expo-image'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { PICTURES, type PictureName } from './pictures'

export type PictureProps = {
  name: PictureName
  /** Must give the size. */
  style?: StyleProp<ViewStyle>
  /** Fit the whole picture into the box, or cover the box with it. */
  contentFit?: 'contain' | 'cover'
  /** What it shows, where it says more than the texts around it. */
  accessibilityLabel?: string
  testID?: string
}

/** A picture that ships with the app. */
export function Picture({
  name,
  contentFit = 'contain',
  style,
  accessibilityLabel,
  testID,
}: PictureProps) {
  return (
    <View style={style} testID={testID}>
      <Image
        source={PICTURES[name]}
        contentFit={contentFit}
        style={StyleSheet.absoluteFill}
        accessible={accessibilityLabel !== undefined}
        accessibilityLabel={accessibilityLabel}
      />
    </View>
  )
}

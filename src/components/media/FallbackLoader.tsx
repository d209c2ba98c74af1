import { scale } from '@ldg/loomwright-shared'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { TEXT } from '@/i18n/texts'
import { useEntryText } from '../hooks/useEntryText'
import { Base } from '../theme'
import { Animation } from './Animation'
import { VectorAnimation } from './VectorAnimation'

type FallbackLoaderProps = { testID?: string; style?: StyleProp<ViewStyle> }

/** Stands in for content that is still being read, and fills its place. */
export function FallbackLoader({ testID, style }: FallbackLoaderProps) {
  const textOf = useEntryText()
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={textOf(TEXT.LOADING)}
      testID={testID}
      style={[Base.styles.content_center, style]}
    >
      <VectorAnimation
        source={Animation.FALLBACK_LOADER}
        autoPlay
        loop
        isCalm
        style={fallbackLoaderStyles.animation}
      />
    </View>
  )
}

export default FallbackLoader

export const fallbackLoaderStyles = StyleSheet.create({
  animation: { width: scale(300), height: scale(300) },
})

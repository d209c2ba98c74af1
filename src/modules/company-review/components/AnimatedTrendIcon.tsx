import { Icon, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { type SharedValue, useDerivedValue } from 'react-native-reanimated'
import { AnimatedView } from './AnimatedView'

/** Both directions lie on top of each other; without a change neither is seen. */
export function AnimatedTrendIcon({ variation }: { variation: SharedValue<number> }) {
  const { text } = useThemedColors()
  const rising = useDerivedValue<number>(() => (variation.get() > 0 ? 1 : 0))
  const falling = useDerivedValue<number>(() => (variation.get() < 0 ? 1 : 0))
  return (
    <View style={styles.box}>
      <AnimatedView opacity={rising} style={styles.icon}>
        <Icon iconType="TrendingUpIcon" fill={text} />
      </AnimatedView>
      <AnimatedView opacity={falling} style={styles.icon}>
        <Icon iconType="TrendingDownIcon" fill={text} />
      </AnimatedView>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { width: SPACING.XL, height: SPACING.XL },
  icon: { position: 'absolute' },
})

import { Animated, Pressable, StyleSheet } from 'react-native'
import { Colors } from '../theme'

type BackdropProps = { progress: Animated.Value; onPress: () => void }

/** Darkens what lies behind a sheet. A press on it leaves the sheet. */
export const Backdrop = ({ progress, onPress }: BackdropProps) => (
  <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, { opacity: progress }]}>
    <Pressable aria-hidden tabIndex={-1} style={StyleSheet.absoluteFill} onPress={onPress} />
  </Animated.View>
)

const styles = StyleSheet.create({
  backdrop: { backgroundColor: Colors.OLD_DEFAULT_COLORS.backdrop },
})

import { useContext } from 'react'
import { Animated, Pressable, StyleSheet } from 'react-native'
import { Colors } from '../theme'
import { StandingContext } from './standing'

type BackdropProps = { progress: Animated.Value; onPress: () => void }

/** Darkens what lies behind a sheet. A press on it leaves the sheet, once that stands. */
export function Backdrop({ progress, onPress }: BackdropProps) {
  const isStanding = useContext(StandingContext)
  return (
    <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, { opacity: progress }]}>
      <Pressable
        aria-hidden
        tabIndex={-1}
        style={StyleSheet.absoluteFill}
        // The second press of a quick double press on what has opened the sheet lands here.
        onPress={isStanding ? onPress : undefined}
      />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: Colors.OLD_DEFAULT_COLORS.backdrop },
})

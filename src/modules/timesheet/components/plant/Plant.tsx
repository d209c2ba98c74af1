/*
 * Shows the plant growing from the score the user saw last to the new one. Two animations run side
 * by side while the screen is in focus: useGrowth counts the per cent for the ring, and
 * FadingPicture blends the old picture into the new. The count alone decides when the new score is
 * stored as seen.
 */
import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Mixins } from '@/components/theme'
import { Picture } from '@/components/theme/Picture'
import type { PictureName } from '@/components/theme/pictures'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { nativeDriver } from '@/design-system/nativeDriver'
import { TEXT } from '@/i18n/texts'
import { useAppDispatch } from '@/store/hooks'
import { FULL_GROWN_PLANT_DAYS } from '../../constants'
import { setOldScore } from '../../store/plantActions'
import { Collapsible } from './Collapsible'
import { growthOf } from './growthOf'
import { Progress } from './Progress'

type PlantProps = {
  newScore: number
  /** What the user saw last: the plant grows from there. */
  oldScore: number
  isPlantFullGrown: boolean
}

/**
 * Rounds and clamps the score: -1 gives picture 0, 2.4 gives 2, and a score past the full-grown
 * days gives the last one. The cast hides the name from the compiler, so a picture must exist for
 * each whole number in that range.
 */
const pictureOf = (score: number) =>
  `plant_state_${Math.min(Math.max(Math.round(score), 0), FULL_GROWN_PLANT_DAYS)}` as PictureName

/** The user's plant, growing before their eyes. */
export function Plant({ newScore, oldScore, isPlantFullGrown }: PlantProps) {
  const { text } = useOldThemedColors()
  const progress = useGrowth(newScore, oldScore)
  return (
    <Collapsible showTextKey="HIDE_PLANT" hideTextKey="SHOW_PLANT" style={styles.card}>
      <FadingPicture score={newScore} firstScore={oldScore} />
      <Text
        textKey={isPlantFullGrown ? TEXT.PLANT_IMAGE_TEXT_FULL_GROWN : TEXT.PLANT_IMAGE_TEXT}
        style={[styles.text, { color: text }]}
      />
      <Progress progress={progress} newProgress={growthOf(newScore)} />
    </Collapsible>
  )
}

/**
 * Milliseconds for one per cent: from 10 to 25 takes 15 steps, or 3 seconds.
 */
const POINT = 200

/** Counts the per cent up or down to the new score while somebody looks. */
function useGrowth(newScore: number, oldScore: number) {
  const dispatch = useAppDispatch()
  const isFocused = useIsFocused()
  const target = growthOf(newScore)
  // The old score counts at mount alone; storing the new one later doesn't restart the growth. The
  // jump below sets state while rendering, which is fine because progress then equals a target
  // other than 100 and the condition no longer holds.
  const [progress, setProgress] = useState(() => growthOf(oldScore))
  // A full-grown plant makes room for a new one; it doesn't shrink.
  if (isFocused && progress === 100 && target !== 100) setProgress(target)

  // Each step changes progress, which runs the effect again for the next one. Losing focus clears
  // the timer, and the count goes on from the same figure later.
  useEffect(() => {
    if (!isFocused) return
    if (progress === target) {
      // Stored on arrival, so a growth that was cut short isn't taken as seen.
      dispatch(setOldScore(newScore))
      return
    }
    // Steps of one meet the target exactly if the two figures lie a whole number apart: 10 to 13
    // goes 11, 12, 13.
    const timer = setTimeout(() => setProgress(progress + Math.sign(target - progress)), POINT)
    return () => clearTimeout(timer)
  }, [dispatch, isFocused, progress, target, newScore])

  return progress
}

/** Fades from the last picture to the next. */
function FadingPicture({ score, firstScore }: { score: number; firstScore: number }) {
  const isFocused = useIsFocused()
  const [lastScore, setLastScore] = useState(firstScore)
  const [progress] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (!isFocused || score === lastScore) return
    // An earlier fade has left the value at 1 or partway.
    progress.setValue(0)
    const run = Animated.timing(progress, {
      toValue: 1,
      duration: 1000,
      useNativeDriver: nativeDriver,
    })
    // Stopping in the cleanup also calls this, with finished false; the last picture then stays
    // the one to fade from.
    run.start(({ finished }) => {
      if (finished) setLastScore(score)
    })
    return () => run.stop()
  }, [isFocused, score, lastScore, progress])

  // The two opacities add up to 1: at 0.25 the old picture still has 0.75. The new one stays in
  // the layout and gives the box its height, while the old one lies above it until the fade ends.
  const isFading = score !== lastScore
  return (
    <View style={styles.pictures}>
      <Animated.View style={isFading && { opacity: progress }}>
        <Picture name={pictureOf(score)} style={styles.picture} />
      </Animated.View>
      {isFading && (
        <Animated.View style={[styles.above, { opacity: Animated.subtract(1, progress) }]}>
          <Picture name={pictureOf(lastScore)} style={styles.picture} />
        </Animated.View>
      )}
    </View>
  )
}

const { scale } = Mixins

const styles = StyleSheet.create({
  card: { width: '90%', alignSelf: 'center' },
  // The pictures bring room of their own.
  pictures: { paddingBottom: scale(24), alignItems: 'center' },
  picture: { width: 300, height: 300 },
  above: { position: 'absolute', top: 0 },
  text: {
    marginBottom: scale(24),
    fontSize: scale(14),
    lineHeight: scale(20),
    textAlign: 'center',
  },
})

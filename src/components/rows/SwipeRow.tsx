import { type IconKey, ICONS, PALETTE, scale, SPACING } from '@ldg/loomwright-shared'
import { type ReactNode, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler'
import Animated, {
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { circle } from '@/design-system/circle'
import { ignoreRelease } from '../access/ignoreRelease'
import { onKeyFocus } from '../access/onKeyFocus'

export type SwipeAction = {
  /** What a screen reader calls the button; it says which row, too: "Slett, Taxi". */
  label: string
  icon: IconKey
  color?: string
  onPress: () => void
}

type SwipeRowProps = {
  /** Round buttons at the right edge, from left to right. */
  actions: SwipeAction[]
  /** Keeps the row shut; buttons that are in sight already go pale. */
  isDisabled?: boolean
  children: ReactNode
}

/** A finger that moves less than this may still be pressing something, or scrolling. */
const SWIPE_START = 10
const BUTTON_SIZE = scale(40)

/** The place of the row that was opened last. A second one closes it. */
let openRow: SharedValue<number> | undefined

/**
 * A row of a list that is swiped to the left to reveal what can be done with it. The keyboard and a
 * screen reader find the buttons behind the row itself.
 */
export function SwipeRow({ actions, isDisabled = false, children }: SwipeRowProps) {
  const width = actions.length * (BUTTON_SIZE + SPACING.XS) + SPACING.XS
  const x = useSharedValue(0)
  const start = useSharedValue(0)

  const slide = (isOpen: boolean) => {
    if (isOpen && openRow !== x) {
      openRow?.set(withTiming(0))
      openRow = x
    }
    x.set(withTiming(isOpen ? -width : 0))
  }

  const pan = usePanGesture({
    enabled: !isDisabled,
    activeOffsetX: [-SWIPE_START, SWIPE_START],
    failOffsetY: [-SWIPE_START, SWIPE_START],
    onActivate: () => {
      start.set(x.get())
      // A mouse would press the row as it lets go.
      scheduleOnRN(ignoreRelease)
    },
    onUpdate: ({ translationX }) =>
      x.set(Math.min(0, Math.max(-width, start.get() + translationX))),
    onDeactivate: () => scheduleOnRN(slide, x.get() < -width / 2),
  })
  const moved = useAnimatedStyle(() => ({ transform: [{ translateX: x.get() }] }))

  const [isMoved, setMoved] = useState(false)
  useAnimatedReaction(
    () => x.get() !== 0,
    (is, was) => {
      if (was !== null && is !== was) scheduleOnRN(setMoved, is)
    },
  )

  const [touchAction, setTouchAction] = useState<'auto' | 'pan-y'>('auto')

  return (
    <GestureDetector gesture={pan} touchAction={touchAction}>
      <View
        collapsable={false}
        // A browser's list couldn't be scrolled by its rows, and the detector loses what it is given
        // from the start.
        onLayout={() => setTouchAction('pan-y')}
        style={styles.frame}
      >
        <Animated.View style={[styles.row, moved]}>
          {children}
          {/* A press on a row that stands open shuts it. */}
          {isMoved && (
            <Pressable
              accessible={false}
              tabIndex={-1}
              onPress={() => slide(false)}
              style={StyleSheet.absoluteFill}
            />
          )}
        </Animated.View>
        <View style={styles.actions} {...onKeyFocus(slide)}>
          {actions.map(({ label, icon, color = PALETTE.RED_100, onPress }) => {
            const Drawing = ICONS[icon]
            const press = () => {
              slide(false)
              onPress()
            }
            return (
              <Pressable
                key={label}
                accessibilityRole="button"
                accessibilityLabel={label}
                disabled={isDisabled}
                onPress={press}
                // An iPhone's screen reader would press the row that lies above.
                onAccessibilityTap={press}
                style={[styles.button, { backgroundColor: color }, isDisabled && styles.pale]}
              >
                <Drawing width={ICON_SIZE} height={ICON_SIZE} fill={PALETTE.WHITE} />
              </Pressable>
            )
          })}
        </View>
      </View>
    </GestureDetector>
  )
}

const ICON_SIZE = scale(20)

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  row: { zIndex: 1 },
  actions: {
    position: 'absolute',
    right: 0,
    top: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: SPACING.XS,
    paddingRight: SPACING.XS,
  },
  button: circle(BUTTON_SIZE),
  pale: { opacity: 0.3 },
})

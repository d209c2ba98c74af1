/*
 * Draws the bell with its badge of unread notifications and drives its animation from two flags in
 * the store. An effect starts the first ring, and the end of each ring leads to goOn, which either
 * plays again or lowers a flag. Lowering it is what lets a later event ring the bell anew, since
 * the effect runs only when the wish to ring changes.
 */
import { FONT_WEIGHT, scale } from '@ldg/loomwright-shared'
import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { Animation } from '@/components/media/Animation'
import { VectorAnimation, type VectorAnimationHandle } from '@/components/media/VectorAnimation'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { clearEnteredFromForeground } from '@/modules/profile/store/settingsActions'
import {
  selectHasEnteredForeground,
  themeSelector,
} from '@/modules/profile/store/settingsSelectors'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { clearNewNotification } from '../store/notificationActions'
import { selectIsAnyNewNotification } from '../store/notificationsReducer'

type NotificationBellProps = {
  numberOfUnreadNotifications: number
  onPress: () => void
  accessibilityLabel: string
  accessibilityHint: string
}

/**
 * Counts the first ring too, which the effect starts.
 */
const RINGS = 2

/** Rings twice when something new has come, or when the user comes back to unread notifications. */
export function NotificationBell({
  numberOfUnreadNotifications: count,
  onPress,
  accessibilityLabel,
  accessibilityHint,
}: NotificationBellProps) {
  const dispatch = useAppDispatch()
  const { surface, notifications } = useOldThemedColors()
  const isLight = useAppSelector(themeSelector) === 'light'
  const isAnyNew = useAppSelector(selectIsAnyNewNotification)
  const hasEnteredForeground = useAppSelector(selectHasEnteredForeground)
  // Coming back to the app with nothing unread doesn't ring, and the foreground flag then stays
  // up, since only the end of a ring lowers it here.
  const isToRing = isAnyNew || (hasEnteredForeground && count > 0)
  const bell = useRef<VectorAnimationHandle>(null)
  // A ref, since counting needs no new render and goOn must read the current number.
  const rings = useRef(0)

  // Depends on the combined wish, not on the count: a rise from 3 to 4 unread while it is already
  // true starts nothing.
  useEffect(() => {
    if (!isToRing) return
    rings.current = 1
    bell.current?.play()
  }, [isToRing])

  // After ring 1 the count becomes 2 and the bell plays again; after ring 2 one flag is lowered.
  // When both are up, the foreground flag goes and the other stays.
  const goOn = () => {
    if (rings.current < RINGS) {
      rings.current++
      bell.current?.play()
    } else dispatch(hasEnteredForeground ? clearEnteredFromForeground() : clearNewNotification())
  }

  // 999 stays as it is, 1000 and 1999 both become 1k. The spoken label uses the same text.
  const badge = count < 1000 ? String(count) : `${Math.floor(count / 1000)}k`

  return (
    <Touchable
      onPress={onPress}
      accessibilityLabel={count > 0 ? `${accessibilityLabel}, ${badge}` : accessibilityLabel}
      accessibilityHint={accessibilityHint}
      hitSlop={scale(5)}
      style={styles.area}
    >
      <VectorAnimation
        ref={bell}
        source={
          isLight ? Animation.NOTIFICATION_BELL_LIGHT_THEME : Animation.NOTIFICATION_BELL_DARK_THEME
        }
        onFinish={goOn}
        style={styles.bell}
      />
      {count > 0 && (
        <View
          style={[
            styles.badge,
            { borderColor: surface, backgroundColor: notifications.badgeColor },
          ]}
        >
          <Text style={[styles.count, { color: notifications.text }]}>{badge}</Text>
        </View>
      )}
    </Touchable>
  )
}

/**
 * The badge is as wide as it is high at least, with a radius of half its height: one digit sits in
 * a circle, and longer texts stretch it sideways.
 */
const styles = StyleSheet.create({
  area: { alignItems: 'center', justifyContent: 'center', padding: 5 },
  bell: { width: Base.sizes.icon, height: Base.sizes.icon },
  badge: {
    position: 'absolute',
    top: scale(3),
    left: scale(18),
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: scale(18),
    height: scale(18),
    paddingHorizontal: scale(4),
    borderRadius: scale(9),
    borderWidth: scale(2),
  },
  count: { fontSize: scale(10), fontWeight: FONT_WEIGHT.MEDIUM },
})

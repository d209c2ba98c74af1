import { Icon, PALETTE, SPACING } from '@ldg/loomwright-shared'
import { useEffect, useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { Base, Mixins } from '@/components/theme'
import { config } from '@/config'
import { nativeDriver } from '@/design-system/nativeDriver'
import { TEXT } from '@/i18n/texts'
import { feedbackActions } from '@/modules/profile/store/feedbackSlice'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { trackClick } from '@/utils/analytics'
import { openURL } from '@/utils/linking'

const FADE_MS = 1000
const SHOWN_MS = 10_000

/** A banner above every screen that asks, once, for a review on the web. */
export function GoogleReview() {
  const isVisible = useAppSelector(state => state.feedback.isGoogleReviewVisible ?? false)
  return isVisible && <ReviewBanner />
}

function ReviewBanner() {
  const dispatch = useAppDispatch()
  const { top } = useSafeAreaInsets()
  const [opacity] = useState(() => new Animated.Value(0))

  useEffect(() => {
    const fadeTo = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: FADE_MS, useNativeDriver: nativeDriver })
    const show = Animated.sequence([fadeTo(1), Animated.delay(SHOWN_MS - FADE_MS), fadeTo(0)])
    show.start(({ finished }) => {
      if (finished) dispatch(feedbackActions.setGoogleReviewVisible(false))
    })
    return () => show.stop()
  }, [dispatch, opacity])

  const openReview = () => {
    dispatch(feedbackActions.setGoogleReviewVisible(false))
    trackClick({ label: 'google_review', action: 'clicked_to_review' })
    // A failure has been logged, and there is nothing that the user could do about it.
    openURL(config.REVIEW_URL).catch(() => undefined)
  }

  return (
    <Animated.View style={[styles.place, { top: top + SPACING.XS, opacity }]}>
      <Touchable onPress={openReview} style={styles.banner}>
        <Icon iconType="Info" fill={PALETTE.BLACK} />
        <Text textKey={TEXT.ASK_FOR_GOOGLE_REVIEW} style={styles.text} />
        <Icon iconType="ChevronRightIcon" fill={PALETTE.BLACK} />
      </Touchable>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: SPACING.XS, right: SPACING.XS, zIndex: 1 },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SM,
    padding: SPACING.SM,
    borderRadius: Mixins.scale(12),
    backgroundColor: PALETTE.BLUE_10,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.15)',
  },
  text: {
    flex: 1,
    color: PALETTE.BLACK,
    fontSize: Base.fonts.s,
    lineHeight: Mixins.scale(19),
  },
})

/*
 * Lays out one slide of a paged introduction: icon or image, heading, description and an optional
 * skip button, with the paging buttons and a row of dots underneath. It holds no state; the
 * slide's index and the number of slides decide which buttons appear, what they say and which dot
 * is lit. Moving between slides is left to the parent through the next and previous callbacks,
 * while ending and skipping go to the owner of the flow.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { SPACING } from '../sizes'
import { useLegacyThemedColors } from '../theme'
import { Button } from './Button'
import { flowStyles } from './flowStyles'
import { Text } from './Text'

/**
 * Icon and image are independent: if both are given, both are drawn, the icon first.
 */
export type InfoFlowSlide = {
  title: string
  description?: string
  /** Shown in a circle. */
  icon?: ReactNode
  /** Shown as it is. */
  image?: ReactNode
}

/**
 * The part of the props that is the same for every slide, so the parent can pass it on unchanged.
 */
export type SlideControls = {
  startButtonText: string
  nextButtonText: string
  backButtonText: string
  endButtonText: string
  /**
   * An empty text leaves the skip button out.
   */
  skipButtonText: string
  onEndClick: () => void
  onSkipPress: () => void
}

type CarouselSlideItemProps = SlideControls & {
  data: InfoFlowSlide
  itemIndex: number
  /**
   * Sets the number of dots and decides which slide is the last.
   */
  numberOfItems: number
  onNextClick: () => void
  onPreviousClick: () => void
}

export function CarouselSlideItem({
  data: { title, description, icon, image },
  itemIndex,
  numberOfItems,
  onNextClick,
  onPreviousClick,
  startButtonText,
  nextButtonText,
  backButtonText,
  endButtonText,
  skipButtonText,
  onEndClick,
  onSkipPress,
}: CarouselSlideItemProps) {
  const colors = useLegacyThemedColors()
  // With a single slide both flags are true: the lone button shows startButtonText and its press
  // calls onEndClick.
  const isFirst = itemIndex === 0
  const isLast = itemIndex === numberOfItems - 1
  // Applies only after the first slide. With three slides the main button reads startButtonText at
  // index 0, nextButtonText at index 1 and endButtonText at index 2.
  const laterText = isLast ? endButtonText : nextButtonText

  // The first slide has no back button, so onPreviousClick can't be called from index 0. The main
  // button then drops the style for the right-hand one of a pair, and the row centres it.
  return (
    <View style={styles.slide}>
      <View style={flowStyles.content}>
        {icon && (
          <View
            style={[flowStyles.circle, { backgroundColor: colors.feedbackFlow.icon_background }]}
          >
            {icon}
          </View>
        )}
        {image}
        <Text style={[flowStyles.title, styles.title, { color: colors.text }]} role="heading">
          {title}
        </Text>
        {description && (
          <Text style={[flowStyles.text, { color: colors.subtext }]}>{description}</Text>
        )}
        {!!skipButtonText && (
          <Button
            title={skipButtonText}
            type="tertiary"
            onPress={onSkipPress}
            containerStyle={styles.skip}
          />
        )}
      </View>
      <View style={[flowStyles.buttons, isFirst && styles.loneButton]}>
        {!isFirst && (
          <Button
            title={backButtonText}
            type="secondary"
            fullWidth
            onPress={onPreviousClick}
            containerStyle={flowStyles.leftButton}
          />
        )}
        <Button
          title={isFirst ? startButtonText : laterText}
          fullWidth
          onPress={isLast ? onEndClick : onNextClick}
          containerStyle={!isFirst && flowStyles.rightButton}
        />
      </View>
      <View style={styles.dots}>
        {Array.from({ length: numberOfItems }, (_, index) => (
          <View
            key={index}
            style={[
              styles.dot,
              {
                backgroundColor: index === itemIndex ? colors.primary : colors.button.text_disabled,
              },
            ]}
          />
        ))}
      </View>
    </View>
  )
}

/**
 * The skip button is positioned absolutely, so its presence doesn't shift the heading or the text.
 * A dot's radius is half its side, which makes it round.
 */
const styles = StyleSheet.create({
  slide: { flex: 1 },
  title: { marginTop: SPACING.MD },
  skip: { position: 'absolute', top: SPACING.XL, right: SPACING.XL },
  loneButton: { justifyContent: 'center' },
  dots: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: SPACING.XS,
    marginBottom: SPACING.LG,
  },
  dot: { width: SPACING.XS, height: SPACING.XS, borderRadius: SPACING.XS / 2 },
})

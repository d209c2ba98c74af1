/*
 * Runs a short dialogue of up to two steps: a question, then one of two follow-ups that depends on
 * the answer. A single index picks both the behaviour of the current step and its texts, so the
 * two lists must keep the same order. The first step's buttons only change the index; those of the
 * follow-ups call out to the caller. All steps share one layout, in which the left button is the
 * secondary one.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PALETTE } from '../colors'
import type { IconKey } from '../icons/ICONS'
import { scale, SPACING } from '../sizes'
import { useLegacyThemedColors } from '../theme'
import { Button } from './Button'
import { Flowbase } from './Flowbase'
import { flowStyles } from './flowStyles'
import { Icon } from './Icon'
import { Text } from './Text'

export type FeedbackStepTexts = {
  /**
   * Without it, Flowbase uses the theme's background for this step.
   */
  backgroundColor?: string
  title: string
  /** Shown on the second step only. */
  subTitle?: string
  buttonTitleLeft: string
  buttonTitleRight: string
}

type FeedbackFlowProps = {
  /**
   * The positions carry meaning: 0 is the question, 1 follows the right button and 2 follows the
   * left one.
   */
  texts: [question: FeedbackStepTexts, pleased: FeedbackStepTexts, displeased: FeedbackStepTexts]
  exit: () => void
  openRating: () => void
  navigateToFeedback: () => void
}

/**
 * What the component itself decides about a step; the wording comes from the caller's texts.
 */
type Step = { icon: IconKey; subTitle?: string; onLeftPress: () => void; onRightPress: () => void }

/** Asks whether the user likes the app and leads on to a rating or to a feedback form. */
export function FeedbackFlow({ texts, exit, openRating, navigateToFeedback }: FeedbackFlowProps) {
  const colors = useLegacyThemedColors()
  // It moves once, from 0 to 1 or 2, and nothing here sets it back. Mounting the component anew
  // starts with the question again.
  const [index, setIndex] = useState<0 | 1 | 2>(0)

  // Must stay in the order of texts, because the same index reads both. Only the entry at index 1
  // takes over a subTitle, so one given for another step isn't shown.
  const steps: [Step, Step, Step] = [
    {
      icon: 'SentimentSatisfied',
      // The left answer skips the entry in between: it goes from 0 straight to 2, while the right
      // one goes to 1.
      onLeftPress: () => setIndex(2),
      onRightPress: () => setIndex(1),
    },
    {
      icon: 'PersonCelebrateIcon',
      subTitle: texts[1].subTitle,
      onLeftPress: exit,
      onRightPress: openRating,
    },
    {
      icon: 'SentimentDissatisfiedIcon',
      onLeftPress: exit,
      onRightPress: navigateToFeedback,
    },
  ]
  // After a press on the left button at index 0, for example, this yields steps[2] with texts[2],
  // whose right button calls navigateToFeedback.
  const { icon, subTitle, onLeftPress, onRightPress } = steps[index]
  const { backgroundColor, title, buttonTitleLeft, buttonTitleRight } = texts[index]

  return (
    <Flowbase backgroundColor={backgroundColor}>
      <View style={flowStyles.content}>
        <View style={[flowStyles.circle, { backgroundColor: colors.feedbackFlow.icon_background }]}>
          <Icon iconType={icon} fill={PALETTE.GREY_100} width={scale(32)} height={scale(32)} />
        </View>
        <Text style={[flowStyles.title, styles.title, { color: colors.text }]} role="heading">
          {title}
        </Text>
        {subTitle && <Text style={[flowStyles.text, { color: colors.text }]}>{subTitle}</Text>}
      </View>
      <View style={flowStyles.buttons}>
        <Button
          title={buttonTitleLeft}
          type="secondary"
          fullWidth
          onPress={onLeftPress}
          containerStyle={flowStyles.leftButton}
        />
        <Button
          title={buttonTitleRight}
          fullWidth
          onPress={onRightPress}
          containerStyle={flowStyles.rightButton}
        />
      </View>
    </Flowbase>
  )
}

const styles = StyleSheet.create({ title: { marginTop: SPACING.LG } })

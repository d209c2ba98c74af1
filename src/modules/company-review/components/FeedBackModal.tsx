import {
  FONT_SIZE,
  FONT_WEIGHT,
  scale,
  SPACING,
  Text,
  useThemedColors,
} from '@ldg/loomwright-shared'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { READING_TIME, SendButton } from '@/components/buttons/SendButton'
import { CommentField } from '@/components/inputs/CommentField'
import { Slider } from '@/components/inputs/Slider'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { type FormProps, formSheet } from '@/components/modals/formSheet'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { device } from '@/platform/device'
import { useAppDispatch } from '@/store/hooks'
import { logger } from '@/utils/logger'
import { feedbackActions } from '../store/feedbackSlice'
import { sendCompanyReviewfeddback } from '../store/requests'

const BEST_SCORE = 5

/** Asks what the user thinks of the review. */
export const FeedBackModal = formSheet(FeedbackForm)

function FeedbackForm({ sheet }: FormProps<{ isVisible: boolean; onClose: () => void }>) {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const { text } = useThemedColors()
  const [score, setScore] = useState(0)
  const [comment, setComment] = useState('')
  const [isSent, setSent] = useState(false)

  const send = async () => {
    const message = { score, comment, appVersion: device.readableVersion }
    try {
      await sendCompanyReviewfeddback(JSON.stringify(message))
    } catch (failure) {
      // What the service has answered is no fault of ours.
      if (failure instanceof Error) logger.log.error(failure)
      throw failure
    }
    dispatch(feedbackActions.setIsFeedbackFormSubmited(true))
    setSent(true)
    await new Promise(resolve => setTimeout(resolve, READING_TIME))
  }

  return (
    <BottomHalfModal {...sheet.modal} textKey={TEXT.FEEDBACK_GIVE_REQUEST} hideSaveButton>
      <View style={styles.form}>
        <Text style={[styles.question, { color: text }]}>{translate('RATE_COMPANY_REVIEW')}</Text>
        <Text style={[styles.score, { color: text }]}>{score}</Text>
        <Slider
          value={score}
          maximumValue={BEST_SCORE}
          onValueChange={setScore}
          accessibilityLabel={translate('RATE_COMPANY_REVIEW')}
          style={styles.slider}
        />
        <CommentField
          comment={comment}
          onChangeComment={setComment}
          title="ADD_COMMENT"
          testID="input_comment"
          style={styles.comment}
        />
        <SendButton
          status={isSent ? 'sent' : sheet.isSaving ? 'sending' : 'open'}
          disabled={score === 0}
          onPress={() => sheet.save(send)}
        />
      </View>
    </BottomHalfModal>
  )
}

const styles = StyleSheet.create({
  form: { alignItems: 'center', padding: SPACING.MD, paddingTop: 0 },
  question: { fontSize: FONT_SIZE.MD, textAlign: 'center' },
  score: { marginTop: SPACING.MD, fontSize: scale(36), fontWeight: FONT_WEIGHT.MEDIUM },
  slider: { alignSelf: 'stretch', height: scale(40) },
  comment: { alignSelf: 'stretch', marginVertical: SPACING.MD },
})

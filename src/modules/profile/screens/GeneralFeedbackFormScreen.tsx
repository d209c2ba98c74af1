import {
  FONT_SIZE,
  FONT_WEIGHT,
  Header,
  Icon,
  scale,
  SPACING,
  useThemedColors,
} from '@ldg/loomwright-shared'
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { READING_TIME, SendButton } from '@/components/buttons/SendButton'
import { CommentField } from '@/components/inputs/CommentField'
import { KeyboardScrollView } from '@/components/layout/KeyboardScrollView'
import { Text } from '@/components/layout/Text'
import { CheckBoxMultiList } from '@/components/rows/CheckBoxMultiList'
import { InteractiveCard } from '@/components/rows/InteractiveCard'
import { RadioButtonSelector } from '@/components/rows/RadioButtonSelector'
import { config } from '@/config'
import { TEXT, type TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { openAddress } from '@/navigation/openAddress'
import { useUnsaved } from '@/navigation/unsaved'
import { useLeave } from '@/navigation/useLeave'
import { useAppSelector } from '@/store/hooks'
import {
  type FeedbackAnswers,
  type FeedbackOption,
  isAnswered,
  MODULES_LIST,
  ROLE_LIST,
  toFeedbackRequest,
  USER_TEST_CONFIRMATION_LIST,
} from '../generalFeedback'
import { sendFeedback } from '../store/requests'

const keyOf = ({ textKey }: FeedbackOption) => textKey

/** Asks what the user thinks of the app, and sends it to those who make it. */
export function GeneralFeedbackFormScreen() {
  const translate = useTranslate()
  const { background, input } = useThemedColors()
  const [answers, setAnswers] = useState<FeedbackAnswers>({ modules: [], comment: '' })
  const { status, send } = useSending(answers)
  useUnsaved(status === 'open' && isAnswered(answers))

  const answer = (change: Partial<FeedbackAnswers>) => setAnswers({ ...answers, ...change })
  const labelOf = ({ textKey }: FeedbackOption) => translate(textKey)
  const toggle = (module: FeedbackOption) => {
    const { modules } = answers
    answer({
      modules: modules.includes(module)
        ? modules.filter(other => other !== module)
        : [...modules, module],
    })
  }

  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <Header title={translate('FEEDBACK_GIVE_REQUEST')} />
      <KeyboardScrollView contentContainerStyle={styles.content}>
        <ContactCard />
        <Question title="USER_ROLE_QUESTION">
          <RadioButtonSelector
            options={ROLE_LIST}
            selected={answers.role}
            keyExtractor={keyOf}
            labelExtractor={labelOf}
            onSelect={role => answer({ role })}
          />
        </Question>
        <Question title="LEDGORA_USAGE_QUESTION">
          <CheckBoxMultiList
            options={MODULES_LIST}
            selected={answers.modules}
            keyExtractor={keyOf}
            labelExtractor={labelOf}
            onItemPress={toggle}
          />
        </Question>
        <Question title="WHAT_IS_MISSING_QUESTION">
          <CommentField
            comment={answers.comment}
            onChangeComment={comment => answer({ comment })}
          />
        </Question>
        <Question title="USER_TEST_INVITATION">
          <Text style={[styles.note, { color: input.label }]}>
            {translate('USER_TEST_SIDE_NOTE')}
          </Text>
          <RadioButtonSelector
            options={USER_TEST_CONFIRMATION_LIST}
            selected={answers.userTest}
            keyExtractor={keyOf}
            labelExtractor={labelOf}
            onSelect={userTest => answer({ userTest })}
          />
        </Question>
        <SendButton
          status={status}
          disabled={!isAnswered(answers)}
          onPress={() => void send()}
          containerStyle={styles.send}
        />
      </KeyboardScrollView>
    </View>
  )
}

/** Sends once; a failure, which the client tells, gives the user another try. */
function useSending(answers: FeedbackAnswers) {
  const leave = useEffectEvent(useLeave())
  const language = useAppSelector(getLanguage)
  const [status, setStatus] = useState<'open' | 'sending' | 'sent'>('open')

  useEffect(() => {
    if (status !== 'sent') return
    const timer = setTimeout(() => leave(), READING_TIME)
    return () => clearTimeout(timer)
  }, [status])

  const send = async () => {
    if (status !== 'open') return
    setStatus('sending')
    setStatus(
      await sendFeedback(toFeedbackRequest(answers, language)).then(
        () => 'sent' as const,
        () => 'open' as const,
      ),
    )
  }
  return { status, send }
}

function Question({ title, children }: { title: TextKey; children: ReactNode }) {
  const { text } = useThemedColors()
  return (
    <View role="group" aria-label={useTranslate()(title)} style={styles.question}>
      <Text textKey={TEXT[title]} style={[styles.title, { color: text }]} />
      {children}
    </View>
  )
}

function ContactCard() {
  const translate = useTranslate()
  const { text } = useThemedColors()
  return (
    <InteractiveCard style={styles.card}>
      <Icon iconType="Info" fill={text} />
      <View style={styles.cardTexts}>
        <Text style={[styles.line, styles.thanks, { color: text }]}>
          {translate('GENERAL_FEEDBACK_FORM_ACKNOWLEDGMENT')}
        </Text>
        <InteractiveCard.Title title={translate('OBSERVATION')} />
        <Text style={[styles.line, { color: text }]}>
          {translate('GENERAL_FEEDBACK_FORM_INFO_BOX_TEXT')}
        </Text>
        <Contact label="SEND_METHOD_EMAIL" scheme="mailto" address={config.SUPPORT_EMAIL} />
        <Contact label="PHONE_NUMBER_SHORT" scheme="tel" address={config.SUPPORT_PHONE} />
      </View>
    </InteractiveCard>
  )
}

type ContactProps = { label: TextKey; scheme: 'mailto' | 'tel'; address: string }

function Contact({ label, scheme, address }: ContactProps) {
  const translate = useTranslate()
  const { button } = useThemedColors()
  return (
    <InteractiveCard.Item onPress={() => void openAddress(address && `${scheme}:${address}`)}>
      <Text style={[styles.line, { color: button.text_tertiary }]}>
        {[translate(label), address].filter(Boolean).join(': ')}
      </Text>
    </InteractiveCard.Item>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { padding: SPACING.MD },
  card: { flexDirection: 'row' },
  cardTexts: { flex: 1, marginLeft: SPACING.SM },
  line: { fontSize: FONT_SIZE.XS },
  thanks: { marginBottom: SPACING.SM },
  question: { marginTop: SPACING.XL },
  title: { marginBottom: SPACING.XS, fontSize: FONT_SIZE.MD, fontWeight: FONT_WEIGHT.MEDIUM },
  note: { marginBottom: SPACING.XS, fontSize: FONT_SIZE.XS },
  send: { width: scale(120), marginTop: SPACING.XL, alignSelf: 'center' },
})

import { FONT_SIZE, FONT_WEIGHT, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { TEXT } from '@/i18n/texts'

const GROUPS = [
  [TEXT.ENTITLEMENTS_QUESTION_1, TEXT.ENTITLEMENTS_HINT_1],
  [TEXT.ENTITLEMENTS_QUESTION_2, TEXT.ENTITLEMENTS_HINT_2],
  [TEXT.ENTITLEMENTS_QUESTION_3, TEXT.ENTITLEMENTS_HINT_3],
] as const

/** Why a user may miss functions, and whom to ask. */
export function AccessOverviewTexts({ centerText = false }: { centerText?: boolean }) {
  const { text, subtext } = useThemedColors()
  const textAlign = centerText ? 'center' : 'left'
  return GROUPS.map(([question, hint]) => (
    <View key={question.en} style={styles.group}>
      <Text textKey={question} style={[styles.question, { color: text, textAlign }]} />
      <Text textKey={hint} style={[styles.hint, { color: subtext, textAlign }]} />
    </View>
  ))
}

const styles = StyleSheet.create({
  group: { marginBottom: SPACING.XL },
  question: { marginBottom: SPACING.XXS, fontSize: FONT_SIZE.MD, fontWeight: FONT_WEIGHT.MEDIUM },
  hint: { fontSize: FONT_SIZE.XS, lineHeight: 1.45 * FONT_SIZE.XS },
})

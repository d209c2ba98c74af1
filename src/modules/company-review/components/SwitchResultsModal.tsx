import { FONT_SIZE, FONT_WEIGHT, scale, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { RowWithRadioButton } from '@/components/rows/RowWithRadioButton'
import { TEXT, type TextKey } from '@/i18n/texts'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { trackClick } from '@/utils/analytics'
import { companyReviewActions, selectComparingMode } from '../store/reviewSlice'

type SwitchResultsModalProps = { isVisible: boolean; onClose: () => void }

const MODES = [
  {
    mode: 'years',
    label: TEXT.SAME_MONTH_LAST_YEAR,
    testID: 'same-month-last-year',
    action: 'selected_same_month_last_year',
  },
  {
    mode: 'months',
    label: TEXT.LAST_MONTH,
    testID: 'last-month',
    action: 'selected_last_month',
  },
] as const

/** Explains what the figures are compared with, and lets the user choose it for a single month. */
export function SwitchResultsModal({ isVisible, onClose }: SwitchResultsModalProps) {
  const dispatch = useAppDispatch()
  const { detail } = useThemedColors()
  const chosen = useAppSelector(selectComparingMode)
  return (
    <BottomHalfModal isVisible={isVisible} onClose={onClose} textKey={TEXT.SETTINGS} hideSaveButton>
      <View style={styles.content}>
        <Explanation title="RESULTS_SO_FAR" text="RESULTS_SO_FAR_DESCRIPTION" />
        <View style={[styles.separator, { backgroundColor: detail }]} />
        <Explanation title="RESULT_MONTH_BY_MONTH" text="SWITCH_RESULTS_TEXT" />
      </View>
      <View role="radiogroup" style={styles.modes}>
        {MODES.map(({ mode, label, testID, action }) => (
          <RowWithRadioButton
            key={mode}
            labelKey={label}
            checked={mode === chosen}
            testID={testID}
            onPress={() => {
              trackClick({ label: 'switch_modal', action })
              if (mode !== chosen) dispatch(companyReviewActions.toggleComparingMode())
            }}
          />
        ))}
      </View>
    </BottomHalfModal>
  )
}

function Explanation({ title, text }: { title: TextKey; text: TextKey }) {
  const colors = useThemedColors()
  return (
    <>
      <Text role="heading" textKey={TEXT[title]} style={[styles.title, { color: colors.text }]} />
      <Text textKey={TEXT[text]} style={[styles.text, { color: colors.subtext }]} />
    </>
  )
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: SPACING.MD, marginBottom: SPACING.MD },
  modes: { marginBottom: SPACING.MD },
  separator: { height: scale(1), marginVertical: SPACING.MD },
  title: { marginBottom: SPACING.XS, fontSize: FONT_SIZE.MD, fontWeight: FONT_WEIGHT.MEDIUM },
  text: { fontSize: FONT_SIZE.XS, lineHeight: scale(20) },
})

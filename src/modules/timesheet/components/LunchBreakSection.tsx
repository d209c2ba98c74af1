import { StyleSheet, View } from 'react-native'
import { Checkbox } from '@/components/inputs/Checkbox'
import { Text } from '@/components/layout/Text'
import { Base, Colors, Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import type { TimesheetGridItem } from '../entryPlacement'
import { isLunchBreakTaken } from './isLunchBreakTaken'
import { NumberField } from './NumberField'

type LunchBreakSectionProps = {
  isLunchBreakChecked: boolean
  /** Minutes, as typed. */
  lunchBreakDuration: string
  onCheckDeductLunchBreak: () => void
  onChangeLunchBreakDuration: (minutes: string) => void
  /** What the day already holds of the project and activity. */
  entryLogged?: Pick<TimesheetGridItem, 'timeClocks'>
  editing?: { lunchBreakDuration?: number }
}

/** Deducts a lunch break from hours that are logged from-to. */
export function LunchBreakSection({
  isLunchBreakChecked,
  lunchBreakDuration,
  onCheckDeductLunchBreak,
  onChangeLunchBreakDuration,
  entryLogged,
  editing,
}: LunchBreakSectionProps) {
  const translate = useTranslate()
  const colors = useOldThemedColors()
  const isTaken = isLunchBreakTaken(entryLogged, editing)
  return (
    <View style={styles.row}>
      <Checkbox
        labelTextKey={TEXT.LABEL_DEDUCT_LUNCH_BREAK}
        labelStyle={[styles.text, { color: colors.text }]}
        checked={isLunchBreakChecked}
        disabled={isTaken}
        color={Colors.OLD_DEFAULT_COLORS.travels.primary}
        size={Base.sizes.icon_small}
        onPress={onCheckDeductLunchBreak}
        style={styles.box}
      />
      <View style={styles.minutes}>
        <NumberField
          value={lunchBreakDuration}
          onChangeText={onChangeLunchBreakDuration}
          accessibilityLabel={translate('TIMESHEET_SETTINGS_LUNCH_BREAK_DURATION')}
          returnKeyType="done"
          editable={!isTaken}
        />
        <Text style={[styles.text, { color: colors.text_light }, isTaken && styles.disabled]}>
          min
        </Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  box: { flexShrink: 1, minHeight: Mixins.scale(44) },
  minutes: { flexDirection: 'row', alignItems: 'center', columnGap: Base.spacing.xxs },
  disabled: { opacity: 0.3 },
  text: { fontSize: Mixins.scale(16) },
})

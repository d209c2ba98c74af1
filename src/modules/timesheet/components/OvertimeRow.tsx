import { BORDER_RADIUS, FONT_SIZE, SPACING } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import type { SalaryTypeSpecification } from '../store/records'
import { formatHoursToTimeWithSymbol } from '../timeFormats'

export type OvertimeRowProps = {
  salaryTypeSpecification: SalaryTypeSpecification
  isLastEntry: boolean
  onOvertimeEntryPress?: (specification: SalaryTypeSpecification) => void
}

/** One line of overtime or allowance, whose hours lead to its form. */
export function OvertimeRow({
  salaryTypeSpecification,
  isLastEntry,
  onOvertimeEntryPress,
}: OvertimeRowProps) {
  const language = useAppSelector(getLanguage)
  const { surface, title } = useOldThemedColors()
  const { count, salaryType } = salaryTypeSpecification
  const hours = formatHoursToTimeWithSymbol(count, language)
  return (
    <View style={[styles.row, !isLastEntry && styles.notLast]}>
      <Text style={[styles.name, { color: title }]}>{salaryType.name}:</Text>
      <Touchable
        accessibilityLabel={`${salaryType.name}: ${hours}`}
        disabled={!onOvertimeEntryPress}
        onPress={() => onOvertimeEntryPress?.(salaryTypeSpecification)}
        style={[styles.hours, { backgroundColor: surface }]}
      >
        <Text style={[styles.text, { color: title }]}>{hours}</Text>
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: SPACING.MD,
  },
  notLast: { marginBottom: SPACING.XXS },
  name: { maxWidth: '65%', fontSize: FONT_SIZE.XS },
  hours: {
    paddingVertical: SPACING.SM,
    paddingHorizontal: SPACING.MD,
    borderRadius: BORDER_RADIUS.XXS,
  },
  text: { fontSize: FONT_SIZE.XS },
})

import { BORDER_RADIUS, SPACING } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import type { SalaryTypeSpecification } from '../store/records'
import { Collapsible } from './Collapsible'
import { OvertimeRow, type OvertimeRowProps } from './OvertimeRow'

export type OvertimeSummaryProps = Pick<OvertimeRowProps, 'onOvertimeEntryPress'> & {
  specs: SalaryTypeSpecification[]
}

/** The overtime and allowances of a day or a week, folded away at first. */
export function OvertimeSummary({ specs, onOvertimeEntryPress }: OvertimeSummaryProps) {
  const { timesheet } = useOldThemedColors()
  return (
    <Collapsible
      showTextKey="SPECIFY_OVERTIME"
      hideTextKey="SPECIFY_OVERTIME"
      primaryColor={timesheet.primary}
      containerStyle={styles.section}
    >
      {specs.map((specification, index) => (
        <OvertimeRow
          key={specification.id}
          salaryTypeSpecification={specification}
          isLastEntry={index === specs.length - 1}
          onOvertimeEntryPress={onOvertimeEntryPress}
        />
      ))}
    </Collapsible>
  )
}

const styles = StyleSheet.create({
  section: {
    marginBottom: 3 * SPACING.XL,
    marginHorizontal: SPACING.MD,
    borderRadius: BORDER_RADIUS.XXS,
  },
})

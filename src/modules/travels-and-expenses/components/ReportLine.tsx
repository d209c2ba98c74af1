import { View } from 'react-native'
import { Validation } from '@/components/inputs/Validation'
import { useTranslate } from '@/i18n/useTranslate'
import { getAvatarForRow, type TypeOfRow } from './getAvatarForRow'
import { Row, type RowProps } from './Row'
import { useDeleteRow } from './useDeleteRow'

/** What every kind of line is told of its report. */
export type ReportLineProps = {
  /** It can't be swiped open. */
  isReadOnly: boolean
  travelExpenseId: number
  isChargeable?: boolean
  onPress?: () => void
}

type Content = Pick<RowProps, 'title' | 'description' | 'total'> & {
  kind: TypeOfRow
  id: number
  /** Stands in a strip under the row. */
  warning?: string
}

/** A line of a report, which is swiped open to delete it. */
export function ReportLine({
  kind,
  id,
  warning,
  travelExpenseId,
  isChargeable = false,
  ...row
}: ReportLineProps & Content) {
  const translate = useTranslate()
  useDeleteRow({ id, typeOfRow: kind, travelExpenseId })
  return (
    <View>
      <Row
        {...row}
        avatar={getAvatarForRow(kind)}
        bottomRightText={isChargeable ? translate('CHARGEABLE') : undefined}
      />
      {!!warning && <Validation message={warning} />}
    </View>
  )
}

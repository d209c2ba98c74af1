import { StyleSheet, View } from 'react-native'
import { Validation } from '@/components/inputs/Validation'
import { type SwipeAction, SwipeRow } from '@/components/rows/SwipeRow'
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
  /** What can be done with it beside deleting it. */
  moreActions?: SwipeAction[]
}

/** A line of a report, which is swiped open to delete it. */
export function ReportLine({
  kind,
  id,
  warning,
  moreActions = [],
  isReadOnly,
  travelExpenseId,
  isChargeable = false,
  ...row
}: ReportLineProps & Content) {
  const translate = useTranslate()
  const { deleteAction, isLeaving } = useDeleteRow({ id, typeOfRow: kind, travelExpenseId })
  const content = (
    <View style={isLeaving && styles.leaving}>
      <Row
        {...row}
        onPress={isLeaving ? undefined : row.onPress}
        avatar={getAvatarForRow(kind)}
        bottomRightText={isChargeable ? translate('CHARGEABLE') : undefined}
      />
      {!!warning && <Validation message={warning} />}
    </View>
  )
  if (isReadOnly || isLeaving) return content
  return (
    <SwipeRow
      actions={[
        {
          label: `${translate('BUTTON_DELETE')}, ${row.title}`,
          icon: 'DeleteIcon',
          onPress: deleteAction,
        },
        ...moreActions,
      ]}
    >
      {content}
    </SwipeRow>
  )
}

const styles = StyleSheet.create({ leaving: { opacity: 0.5 } })

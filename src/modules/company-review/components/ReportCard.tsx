import { scale, SPACING, Table } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import type { TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { formatRevenues } from '../formats'
import type { RevenueFigure } from '../store/monthlyRevenueSummary'
import { selectIsLoading } from '../store/reviewSlice'
import { RevenueVariation } from './RevenueVariation'

type ReportCardProps = {
  title: TextKey
  /** That of the columns in the bar graph that show the total. */
  color: string
  variation?: number
  rows: [name: TextKey, figure: RevenueFigure][]
  total: RevenueFigure
}

/** What one side of the month's result is made of. */
export function ReportCard({ title, color, variation, rows, total }: ReportCardProps) {
  const translate = useTranslate()
  const language = useAppSelector(getLanguage)
  const isLoading = useAppSelector(selectIsLoading)
  const write = ({ currentMonth }: RevenueFigure) => formatRevenues(currentMonth, language)
  return (
    <Table style={styles.card}>
      <Table.Header
        title={translate(title)}
        leftComponent={<View style={[styles.dot, { backgroundColor: color }]} />}
        rightComponent={<RevenueVariation percentage={variation} />}
      />
      {rows.map(([name, figure]) => (
        <Table.Row
          key={name}
          categoryName={translate(name)}
          amount={write(figure)}
          isLoading={isLoading}
        />
      ))}
      <Table.Footer
        totalText={translate('TOTAL')}
        totalAmount={write(total)}
        isLoading={isLoading}
      />
    </Table>
  )
}

const styles = StyleSheet.create({
  card: { marginTop: SPACING.XL, marginHorizontal: SPACING.MD },
  dot: {
    width: scale(10),
    height: scale(10),
    marginRight: SPACING.XS,
    borderRadius: scale(5),
  },
})

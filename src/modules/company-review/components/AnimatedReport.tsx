import { SPACING, Table, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import { type SharedValue, useDerivedValue } from 'react-native-reanimated'
import type { TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { formatPercentages, formatRevenues } from '../formats'
import { AnimatedTableFooter, AnimatedTableRow } from './AnimatedTableRow'
import { AnimatedTextInput } from './AnimatedTextInput'
import { AnimatedTrendIcon } from './AnimatedTrendIcon'
import { AnimatedView } from './AnimatedView'
import { pillStyles } from './RevenueVariation'

type Month<Field extends string> = Record<Field | 'total', number> & {
  yearToDatePercentageVariation?: number
}

type AnimatedReportProps<Field extends string> = {
  /** The month under the cursor, as an index of the list. */
  currentMonth: SharedValue<number>
  title: TextKey
  months: Month<Field>[]
  rows: [name: TextKey, field: Field][]
}

/** What one side of the result is made of, from January to the month under the cursor. */
export function AnimatedReport<Field extends string>({
  currentMonth,
  title,
  months,
  rows,
}: AnimatedReportProps<Field>) {
  const translate = useTranslate()
  const totalAmount = useAmountAt(
    currentMonth,
    months.map(({ total }) => total),
  )
  return (
    <Table style={styles.card}>
      <Table.Header
        title={translate(title)}
        rightComponent={
          <AnimatedPill
            currentMonth={currentMonth}
            variations={months.map(month => month.yearToDatePercentageVariation)}
          />
        }
      />
      {rows.map(([name, field]) => (
        <AmountRow
          key={name}
          name={name}
          amounts={months.map(month => month[field])}
          currentMonth={currentMonth}
        />
      ))}
      <AnimatedTableFooter totalText={translate('TOTAL')} totalAmount={totalAmount} />
    </Table>
  )
}

/** The month's amount as it is written. */
export function useAmountAt(currentMonth: SharedValue<number>, amounts: number[]) {
  const language = useAppSelector(getLanguage)
  return useDerivedValue(() => formatRevenues(amounts[currentMonth.get()] ?? 0, language))
}

type AmountRowProps = { name: TextKey; amounts: number[]; currentMonth: SharedValue<number> }

function AmountRow({ name, amounts, currentMonth }: AmountRowProps) {
  const translate = useTranslate()
  const amount = useAmountAt(currentMonth, amounts)
  return <AnimatedTableRow categoryName={translate(name)} amount={amount} />
}

type AnimatedPillProps = {
  currentMonth: SharedValue<number>
  variations: (number | undefined)[]
}

function AnimatedPill({ currentMonth, variations }: AnimatedPillProps) {
  const colors = useThemedColors()
  const language = useAppSelector(getLanguage)
  const variation = useDerivedValue(() => variations[currentMonth.get()] ?? 0)
  const opacity = useDerivedValue<number>(() => (variation.get() === 0 ? 0 : 1))
  const text = useDerivedValue(() => `${formatPercentages(variation.get(), language)} %`)
  return (
    <AnimatedView opacity={opacity} style={[pillStyles.pill, { backgroundColor: colors.switch }]}>
      <AnimatedTrendIcon variation={variation} />
      <AnimatedTextInput text={text} style={[pillStyles.text, { color: colors.text }]} />
    </AnimatedView>
  )
}

const styles = StyleSheet.create({
  card: { marginTop: SPACING.XL, marginHorizontal: SPACING.MD },
})

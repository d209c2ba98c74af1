import { SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useDerivedValue,
} from 'react-native-reanimated'
import { TEXT } from '@/i18n/texts'
import { internationalize } from '@/i18n/translate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { formatPercentages, formatPeriod } from '../formats'
import type { LineGraphData } from '../graph/useGetDataForLineGraph'
import { useAmountAt } from './AnimatedReport'
import { AnimatedTextInput } from './AnimatedTextInput'
import { AnimatedTrendIcon } from './AnimatedTrendIcon'
import { infoStyles } from './ComparingRevenueInfo'

type AnimatedComparingRevenueInfoProps = Pick<
  LineGraphData,
  'yearToDateOperatingResults' | 'year'
> & { currentMonth: SharedValue<number> }

/** The result from January to the month under the cursor, and how it compares. */
export function AnimatedComparingRevenueInfo({
  currentMonth,
  year,
  yearToDateOperatingResults: results,
}: AnimatedComparingRevenueInfoProps) {
  const colors = useThemedColors()
  const language = useAppSelector(getLanguage)
  const months = results.map(({ monthShortFormat }) => monthShortFormat)
  const variations = results.map(result => result.yearToDatePercentageVariation)
  const variation = useDerivedValue(() => variations[currentMonth.get()] ?? 0)

  const { COMPARING_OPERATING_RESULTS, COMPARED_WITH, MISSING_DATA, NO_CHANGES } = TEXT
  const heading = useDerivedValue(() => {
    const name = internationalize({ language, textKey: COMPARING_OPERATING_RESULTS })
    return `${name} ${formatPeriod(months, currentMonth.get(), year)}`
  })
  const comparison = useDerivedValue(() => {
    const period = formatPeriod(months, currentMonth.get(), year - 1)
    const change = variations[currentMonth.get()]
    if (!change)
      return internationalize({
        language,
        textKey: change === 0 ? NO_CHANGES : MISSING_DATA,
        params: { period },
      })
    const comparedWith = internationalize({ language, textKey: COMPARED_WITH })
    return `${formatPercentages(change, language)} % ${comparedWith} ${period}`
  })
  // Without a trend its icon takes no room, so that the text stands in the middle.
  const icon = useAnimatedStyle(() => ({ marginRight: variation.get() ? SPACING.XS : -SPACING.XL }))
  const result = useAmountAt(
    currentMonth,
    results.map(({ operatingResult }) => operatingResult),
  )

  return (
    <View style={infoStyles.info}>
      <AnimatedTextInput text={heading} style={[infoStyles.line, { color: colors.subtext }]} />
      <View style={infoStyles.resultBox}>
        <AnimatedTextInput text={result} style={[infoStyles.result, { color: colors.text }]} />
      </View>
      <View style={styles.comparison}>
        <Animated.View style={icon}>
          <AnimatedTrendIcon variation={variation} />
        </Animated.View>
        <AnimatedTextInput text={comparison} style={[infoStyles.line, { color: colors.subtext }]} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  comparison: { flexDirection: 'row', alignItems: 'center' },
})

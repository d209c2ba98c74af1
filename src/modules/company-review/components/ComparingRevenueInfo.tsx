import {
  BORDER_RADIUS,
  FONT_SIZE,
  FONT_WEIGHT,
  scale,
  Skeleton,
  SPACING,
  Text,
  useThemedColors,
} from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { useTranslate } from '@/i18n/useTranslate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { formatMonth, formatRevenues } from '../formats'
import { selectVariation } from '../store/comparison'
import {
  selectComparingMonth,
  selectCurrentMonth,
  selectIsLoading,
  selectOperatingResult,
} from '../store/reviewSlice'
import { ComparedWithSection } from './ComparedWithSection'

const selectResultVariation = selectVariation(({ operatingResult }) => operatingResult)

/** The month's result, and how it compares. */
export function ComparingRevenueInfo() {
  const translate = useTranslate()
  const colors = useThemedColors()
  const language = useAppSelector(getLanguage)
  const month = formatMonth(useAppSelector(selectCurrentMonth), language)
  const { currentMonth } = useAppSelector(selectOperatingResult)
  const isLoading = useAppSelector(selectIsLoading)

  return (
    <View style={infoStyles.info}>
      <Text style={[infoStyles.line, { color: colors.subtext }]}>
        {`${translate('COMPARING_OPERATING_RESULTS')} ${month}`}
      </Text>
      <View style={infoStyles.resultBox}>
        {isLoading ? (
          <Skeleton style={infoStyles.resultPlaceholder} />
        ) : (
          <Text style={[infoStyles.result, { color: colors.text }]}>
            {formatRevenues(currentMonth, language)}
          </Text>
        )}
      </View>
      {isLoading ? <Skeleton style={infoStyles.linePlaceholder} /> : <Comparison />}
    </View>
  )
}

function Comparison() {
  const translate = useTranslate()
  const { subtext } = useThemedColors()
  const language = useAppSelector(getLanguage)
  const comparingMonth = useAppSelector(selectComparingMonth)
  const variation = useAppSelector(selectResultVariation)

  if (variation)
    return <ComparedWithSection comparingMonth={comparingMonth} revenueVariation={variation} />
  return (
    <Text style={[infoStyles.line, { color: subtext }]}>
      {translate(variation === 0 ? 'NO_CHANGES' : 'MISSING_DATA', {
        period: formatMonth(comparingMonth, language),
      })}
    </Text>
  )
}

export const infoStyles = StyleSheet.create({
  info: { alignItems: 'center', marginTop: SPACING.XL, marginHorizontal: SPACING.MD },
  line: { fontSize: FONT_SIZE.XS, textAlign: 'center' },
  resultBox: { height: scale(52), justifyContent: 'center' },
  result: { fontSize: scale(28), fontWeight: FONT_WEIGHT.MEDIUM, textAlign: 'center' },
  resultPlaceholder: { width: scale(250), height: SPACING.XXL, borderRadius: BORDER_RADIUS.XXS },
  linePlaceholder: { width: scale(186), height: SPACING.LG, borderRadius: BORDER_RADIUS.XXS },
})

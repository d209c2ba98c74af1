import { FONT_SIZE, SPACING, Text, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { useTranslate } from '@/i18n/useTranslate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { formatMonth, formatPercentages } from '../formats'
import { TrendIcon } from './TrendIcon'

type ComparedWithSectionProps = { comparingMonth: string; revenueVariation: number }

export function ComparedWithSection({
  comparingMonth,
  revenueVariation,
}: ComparedWithSectionProps) {
  const translate = useTranslate()
  const { subtext } = useThemedColors()
  const language = useAppSelector(getLanguage)
  const change = `${formatPercentages(revenueVariation, language)} %`
  return (
    <View style={styles.row}>
      <TrendIcon isRising={revenueVariation > 0} fill={subtext} />
      <Text style={[styles.text, { color: subtext }]}>
        {`${change} ${translate('COMPARED_WITH')} ${formatMonth(comparingMonth, language)}`}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  text: { flexShrink: 1, marginLeft: SPACING.XS, fontSize: FONT_SIZE.XS },
})

import { FONT_SIZE, scale, Skeleton, SPACING, Text, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { formatPercentages } from '../formats'
import { selectIsLoading } from '../store/reviewSlice'
import { TrendIcon } from './TrendIcon'

/** The pill in the head of a table: by how much its total has changed. */
export function RevenueVariation({ percentage }: { percentage?: number }) {
  const colors = useThemedColors()
  const language = useAppSelector(getLanguage)
  const isLoading = useAppSelector(selectIsLoading)

  if (isLoading) return <Skeleton style={pillStyles.pill} />
  if (!percentage) return null
  return (
    <View style={[pillStyles.pill, { backgroundColor: colors.switch }]}>
      <TrendIcon isRising={percentage > 0} fill={colors.text} />
      <Text style={[pillStyles.text, { color: colors.text }]}>
        {formatPercentages(percentage, language)} %
      </Text>
    </View>
  )
}

export const pillStyles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: SPACING.XXS,
    height: scale(32),
    minWidth: scale(60),
    paddingHorizontal: SPACING.XS,
    borderRadius: scale(16),
  },
  text: { fontSize: FONT_SIZE.XS },
})

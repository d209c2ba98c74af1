import {
  getColorBasedOnNumber,
  Icon,
  PALETTE,
  scale,
  SPACING,
  useThemedColors,
} from '@ldg/loomwright-shared'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Card } from '@/components/layout/Card'
import { Text } from '@/components/layout/Text'
import { PlaceImage } from '@/components/media/PlaceImage'
import { Circle, Path, Svg } from '@/design-system/vector'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { formatAmount } from '../formatAmount'
import type { TravelExpense } from '../store/records'
import {
  getColorBasedOnState,
  getDate,
  getDescription,
  getImagePlaceholder,
  getStatusText,
  getTitle,
} from '../store/reportCard'

type TravelExpenseCardProps = {
  item: TravelExpense
  /** Gives the width. */
  style?: StyleProp<ViewStyle>
  onPress: () => void
  onLongPress?: () => void
}

/** A report among others: what it is for, how far it has come, and what it comes to. */
export function TravelExpenseCard({ item, style, ...press }: TravelExpenseCardProps) {
  const translate = useTranslate()
  const language = useAppSelector(getLanguage)
  const { card } = useThemedColors()
  const color = getColorBasedOnState(item.state)
  const status = getStatusText(item.state)
  return (
    <Card
      {...press}
      title={getTitle(item, translate('MISSING_COST_CATEGORY'), translate('MISSING_DESTINATION'))}
      description={
        <>
          <Text numberOfLines={1} style={{ color: card.description }}>
            {getDescription(item, getDate(item))}
          </Text>
          <View style={styles.status}>
            {color ? <View style={[styles.dot, { backgroundColor: color }]} /> : <CompletedMark />}
            <Text
              textKey={status && TEXT[status]}
              style={[styles.statusText, { color: card.description }]}
            />
          </View>
        </>
      }
      total={formatAmount(item.amount, language)}
      image={<CardImage report={item} />}
      style={style}
    />
  )
}

function CardImage({ report }: { report: TravelExpense }) {
  const placeholder = getImagePlaceholder(report)
  if (placeholder === 'travel_card_placeholder')
    return (
      <PlaceImage
        location={report.travelDetails?.destination}
        imagePlaceholderName={placeholder}
        style={styles.image}
      />
    )
  const isMileage = placeholder === 'mileage_card_placeholder'
  return (
    <View style={[styles.image, { backgroundColor: getColorBasedOnNumber(report.number || 0) }]}>
      <Icon
        iconType={isMileage ? 'DirectionsCarIcon' : 'ShoppingBagIcon'}
        fill={PALETTE.GREY_100}
      />
    </View>
  )
}

const CompletedMark = () => (
  <Svg width={10} height={10} viewBox="0 0 10 10">
    <Circle cx={5} cy={5} r={4.5} fill="none" stroke={PALETTE.GREEN_100} />
    <Path d="M3 5.2l1.4 1.4L7 3.8" fill="none" stroke={PALETTE.GREEN_100} />
  </Svg>
)

const styles = StyleSheet.create({
  image: {
    height: scale(84),
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderTopLeftRadius: SPACING.XS,
    borderTopRightRadius: SPACING.XS,
  },
  status: { flexDirection: 'row', alignItems: 'center', marginTop: SPACING.XXS },
  dot: { width: scale(10), height: scale(10), borderRadius: scale(5) },
  statusText: { flexShrink: 1, marginLeft: SPACING.XXS },
})

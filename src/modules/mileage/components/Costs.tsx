import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Base, Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT, type TextKey } from '@/i18n/texts'
import { selectTaxFreeMileageRatesEnabled } from '@/modules/session/store/permissionsReducer'
import { MissingNotice } from '@/modules/travels-and-expenses/components/MissingNotice'
import { missingInTrip } from '@/modules/travels-and-expenses/store/reportRules'
import { useAppSelector } from '@/store/hooks'
import { formatNumber, roundAmount } from '@/utils/numbers'
import { figuresOf } from '../store/figures'
import { selectIsMileageAwaited } from '../store/mileageSelectors'
import { useTrip } from './useTrip'

/** What the trip gives, as it will be saved. */
export function Costs() {
  const { text, border, background } = useOldThemedColors()
  const trip = useTrip()
  const isTaxFree = useAppSelector(selectTaxFreeMileageRatesEnabled)
  const isAwaited = useAppSelector(selectIsMileageAwaited)
  const { km, carRate, passengers, passengersRate, trailerRate, toll } = figuresOf(trip, isTaxFree)
  const isTollClaimed = trip.isIncludingTollCost && !trip.isCompanyCar

  const amounts: [TextKey, number, isClaimed: boolean][] = [
    ['MILEAGE_SUM', km * carRate, true],
    ['PASSENGER_SUPPLEMENT', km * passengersRate, passengers.length > 0],
    ['TRAILER_SUPPLEMENT', km * trailerRate, trip.isHavingTrailer],
    ['TOLL_STATIONS', toll, isTollClaimed],
  ]
  const claimed = amounts.filter(([, , isClaimed]) => isClaimed)
  const total = claimed.reduce((sum, [, amount]) => sum + amount, 0)
  const write = (amount: number) => (isAwaited ? '–' : formatNumber(roundAmount(amount)))
  const row = [styles.row, { borderColor: border }]
  const points = trip.routePoints.values
  const missing = missingInTrip({
    departureLocation: points[0]?.description,
    destination: points.at(-1)?.description,
    km,
  })

  return (
    <View style={[styles.card, { backgroundColor: background }]}>
      <Text textKey={TEXT.SUMMARY} style={[styles.title, { color: text }]} />
      {/* With such a trip its report can't be sent. */}
      {missing.length > 0 && !isAwaited && (
        <View style={styles.notice}>
          <MissingNotice names={missing} />
        </View>
      )}
      {claimed.map(([label, amount]) => (
        <View key={label} style={row}>
          <Text textKey={TEXT[label]} style={[styles.text, { color: text }]} />
          <Text style={[styles.text, { color: text }]}>{write(amount)}</Text>
        </View>
      ))}
      <View style={row}>
        <Text textKey={TEXT.TOTAL_AMOUNT} style={[styles.total, { color: text }]} />
        <Text style={[styles.total, { color: text }]}>{`${write(total)} NOK`}</Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { padding: Base.spacing.md },
  title: { fontSize: Base.fonts.l, fontWeight: '500' },
  notice: { marginTop: Base.spacing.sm },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: Base.spacing.xs,
    paddingVertical: Base.spacing.sm,
    borderBottomWidth: Mixins.scale(1),
  },
  text: { fontSize: Base.fonts.s },
  total: { fontSize: Base.fonts.m, fontWeight: '500' },
})

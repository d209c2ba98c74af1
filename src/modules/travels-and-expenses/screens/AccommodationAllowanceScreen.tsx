import { Header, scale, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { type RouteProp, useRoute } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { CurrencySelect } from '@/components/inputs/CurrencySelect'
import { TextInput } from '@/components/inputs/TextInput'
import { KeyboardScrollView } from '@/components/layout/KeyboardScrollView'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import type { TravelRoutes } from '@/navigation/routes'
import { formatNumber } from '@/utils/numbers'
import { NOK } from '../store/records'

/** What a report gives for its nights. The app can only show it. */
export function AccommodationAllowanceScreen() {
  const translate = useTranslate()
  const { background } = useThemedColors().travelsAndExpenses
  const { params } = useRoute<RouteProp<TravelRoutes, 'AccommodationAllowance'>>()
  const {
    amount,
    count = 0,
    rate,
    rateCategory,
    zone,
    location,
    address,
  } = params.accomodationAllowance
  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <Header title={translate('ACCOMMODATIONS_HEADING')} />
      <KeyboardScrollView contentContainerStyle={styles.fields}>
        <View style={styles.line}>
          <CurrencySelect currency={NOK} labelExtractor={({ code }) => code} readOnly />
          <TextInput
            accessibilityLabel={translate('AMOUNT')}
            value={formatNumber(amount)}
            readOnly
            style={styles.field}
            textStyle={styles.amount}
          />
        </View>
        <View style={styles.line}>
          <TextInput labelKey={TEXT.COUNT} value={String(count)} readOnly style={styles.field} />
          <TextInput
            labelKey={TEXT.RATE}
            value={formatNumber(rate)}
            readOnly
            style={styles.field}
          />
        </View>
        <TextInput labelKey={TEXT.COST_CATEGORY} value={rateCategory?.name ?? ''} readOnly />
        <TextInput labelKey={TEXT.ZONE} value={zone ?? ''} readOnly />
        <TextInput labelKey={TEXT.LOCATION} value={location ?? ''} readOnly />
        <TextInput labelKey={TEXT.ADDRESS} value={address ?? ''} readOnly />
      </KeyboardScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  fields: { padding: SPACING.MD, gap: SPACING.XS },
  line: { flexDirection: 'row', columnGap: SPACING.XS },
  field: { flex: 1 },
  amount: { fontSize: scale(20), textAlign: 'right' },
})

import { SPACING } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import { useToday } from '@/components/hooks/useToday'
import { Warning } from '@/components/layout/Warning'
import { TEXT } from '@/i18n/texts'
import {
  selectTaxFreeDietRatesEnabled,
  selectTaxFreeMileageRatesEnabled,
  selectTravelExpenseRatesEnabled,
} from '@/modules/session/store/permissionsReducer'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { getLocale } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import type { TravelDetails } from '../store/records'

type RatePeriodWarningProps = {
  travelDetails?: TravelDetails
  /** The last day for which the rates are known. */
  expirationDate: string
  isClosed: boolean
  onClose: () => void
}

/** Tells that a travel lies beyond the days for which its rates are known. */
export function RatePeriodWarning({
  travelDetails,
  expirationDate,
  isClosed,
  onClose,
}: RatePeriodWarningProps) {
  const today = useToday()
  const language = useAppSelector(getLanguage)
  const hasRates = useAppSelector(selectTravelExpenseRatesEnabled)
  const hasTaxFreeMileage = useAppSelector(selectTaxFreeMileageRatesEnabled)
  const hasTaxFreeDiet = useAppSelector(selectTaxFreeDietRatesEnabled)
  const lastDay = dayjs(expirationDate)

  const isBeyond = [travelDetails?.departureDate, travelDetails?.returnDate].some(date =>
    dayjs(date || today).isAfter(lastDay, 'day'),
  )
  return (
    <Warning
      isVisible={
        hasRates &&
        !isClosed &&
        !(hasTaxFreeMileage && hasTaxFreeDiet) &&
        !!travelDetails &&
        isBeyond
      }
      message={TEXT.WARNING_TRAVEL_REPORT_OUTSIDE_RATE_PERIODS}
      messageParams={{
        rateExpirationDate: lastDay.locale(getLocale(language)).format('DD. MMMM YYYY'),
      }}
      onClose={onClose}
      containerStyle={styles.warning}
    />
  )
}

const styles = StyleSheet.create({ warning: { marginBottom: SPACING.SM } })

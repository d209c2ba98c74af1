import { scale, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { TextInput } from '@/components/inputs/TextInput'
import { Text } from '@/components/layout/Text'
import { useTranslate } from '@/i18n/useTranslate'
import { getEmployeeId, getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { type HistoryCurrency, updateCurrencyHistory } from '@/store/searchHistoryActions'
import { convertStringToNumber, formatNumber, numberAsLocalizedString } from '@/utils/numbers'
import { selectCurrenciesHistory, selectIsLoading } from '../store/travelsAndExpensesSelectors'
import { type CostForm, inKroner, isForeign } from './costForm'
import { CurrencySelect } from './CurrencySelect'
import type { useRates } from './useRates'

type CostAmountProps = {
  form: CostForm
  rates: ReturnType<typeof useRates>
  /** Nobody knows what the cost comes to in kroner. */
  isRateAwaited: boolean
  isReadOnly: boolean
  onChange: (part: Partial<CostForm>) => void
}

const formatAmount = (text: string) => formatNumber(convertStringToNumber(text))

/** What was paid, in which currency, and what that is in kroner. */
export function CostAmount({ form, rates, isRateAwaited, isReadOnly, onChange }: CostAmountProps) {
  const translate = useTranslate()
  const dispatch = useAppDispatch()
  const { input } = useThemedColors()
  const language = useAppSelector(getLanguage)
  const employeeId = useAppSelector(getEmployeeId) ?? 0
  const history = useAppSelector(selectCurrenciesHistory)
  const isLoading = useAppSelector(selectIsLoading)

  const updateCurrencyAndRate = (choice: HistoryCurrency, rate: number) => {
    const { code, sourceCurrency, targetCurrencyId, date, factor } = choice
    onChange({ currency: { id: targetCurrencyId, code, factor }, rate })
    const recent = { code, sourceCurrency, targetCurrencyId, date, factor }
    dispatch(updateCurrencyHistory(recent, employeeId))
  }
  const kroner = isRateAwaited ? '–' : numberAsLocalizedString(inKroner(form), language, false, 2)

  return (
    <View style={styles.line}>
      <CurrencySelect
        currency={form.currency}
        currencies={rates.currencies}
        currenciesHistory={history}
        rate={form.rate}
        // Until the rates of the day have come, a recent currency would be chosen without one.
        readOnly={isReadOnly || isRateAwaited || isLoading}
        isLoading={isLoading}
        onOpen={rates.readMissing}
        onCurrencyChange={updateCurrencyAndRate}
        onEditRate={rates.editRate}
      />
      <View style={styles.amount}>
        <TextInput
          accessibilityLabel={translate('AMOUNT')}
          value={form.amount}
          onChangeText={amount => onChange({ amount })}
          formatFunction={formatAmount}
          keyboardType="decimal-pad"
          selectTextOnFocus
          readOnly={isReadOnly}
          textStyle={styles.text}
        />
        {isForeign(form.currency) && (
          <Text style={[styles.kroner, { color: input.label }]}>{`= NOK ${kroner}`}</Text>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', columnGap: SPACING.XS },
  amount: { flex: 1 },
  text: { fontSize: scale(20), textAlign: 'right' },
  kroner: { marginTop: SPACING.XXS, textAlign: 'right' },
})

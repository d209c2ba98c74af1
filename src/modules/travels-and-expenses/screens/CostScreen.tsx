import { Button, Header, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { type RouteProp, useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'
import { askFirst } from '@/api/askFirst'
import { DateAndTimePicker } from '@/components/inputs/DateAndTimePicker'
import { SearchableSelect } from '@/components/inputs/SearchableSelect'
import { TextInput } from '@/components/inputs/TextInput'
import { RowWithSwitch } from '@/components/rows/RowWithSwitch'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import type { TravelRoutes } from '@/navigation/routes'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { updateHistory } from '@/store/searchHistoryActions'
import { CostAmount } from '../components/CostAmount'
import {
  choicesFor,
  type CostForm,
  costOf,
  formOf,
  isDifferent,
  isForeign,
  isRateDoubtful,
} from '../components/costForm'
import { FormBody } from '../components/FormBody'
import { ReportNotice } from '../components/ReportNotice'
import { useRates } from '../components/useRates'
import { useReportOfForm } from '../components/useReportOfForm'
import { useScreenForm } from '../components/useScreenForm'
import type { CostCategory, VatType } from '../store/records'
import { isEditable, isExpense } from '../store/reportRules'
import {
  selectCostCategories,
  selectCostCategoriesExpensesHistory,
  selectCostCategoriesTravelsHistory,
  selectIsLoading,
  selectPaymentTypes,
} from '../store/travelsAndExpensesSelectors'
import { travelsAndExpensesThunks } from '../store/travelsAndExpensesThunks'

/** One cost of a report. */
export function CostScreen() {
  const translate = useTranslate()
  const dispatch = useAppDispatch()
  const employeeId = useAppSelector(getEmployeeId) ?? 0
  const { background } = useThemedColors().travelsAndExpenses
  const { cost, isReadOnly } = useRoute<RouteProp<TravelRoutes, 'TravelsAndExpensesCost'>>().params
  const report = useReportOfForm()
  const isTravel = !isExpense(report)
  const canChange = !isReadOnly && isEditable(report)

  const [stored] = useState(() => formOf(cost))
  const [form, setForm] = useState(stored)
  const change = (part: Partial<CostForm>) => setForm(current => ({ ...current, ...part }))
  const { work, run } = useScreenForm<'save' | 'delete'>(
    report.id,
    canChange && isDifferent(form, stored),
  )

  const rates = useRates(form.date)
  const isRateAwaited = rates.status === 'awaited' && isForeign(form.currency)
  const isRateInDoubt =
    isRateDoubtful(form) || (rates.status === 'failed' && isForeign(form.currency))
  const allCategories = useAppSelector(selectCostCategories)
  const choices = choicesFor(report, allCategories, useAppSelector(selectPaymentTypes))
  const categoryHistory = useAppSelector(
    isTravel ? selectCostCategoriesTravelsHistory : selectCostCategoriesExpensesHistory,
  )
  const isLoading = useAppSelector(selectIsLoading)

  const changeDate = async (date: string) => {
    // A rate that was typed for this day stays.
    if (date === form.date) return
    change({ date })
    const currencies = await rates.requestRates(date)
    if (!currencies) return
    setForm(current => {
      const id = current.currency?.id
      const rate = currencies.find(({ targetCurrencyId }) => targetCurrencyId === id)?.rate ?? 1
      return { ...current, rate }
    })
  }
  const onSelectCostCategory = (costCategory?: CostCategory) => {
    change({ costCategory })
    const history = isTravel ? 'costCategoriesTravels' : 'costCategoriesExpenses'
    if (costCategory) dispatch(updateHistory(costCategory, history, employeeId))
  }

  const handleUpdateCostDetails = () =>
    run('save', () =>
      dispatch(
        travelsAndExpensesThunks.updateCost({
          ...costOf(cost, form, allCategories),
          travelExpenseId: report.id,
        }),
      ).unwrap(),
    )
  const handleDeleteCost = () =>
    askFirst(TEXT.WARNING_CONFIRM_DELETE_COST, () =>
      run('delete', () =>
        dispatch(
          travelsAndExpensesThunks.deleteCostRow({ costId: cost.id, travelExpenseId: report.id }),
        ).unwrap(),
      ),
    )

  const select = {
    keyExtractor: ({ id }: { id: number }) => String(id),
    labelExtractor: ({ description }: { description?: string }) => description ?? '',
    valueExtractor: ({ id }: { id: number }) => id,
    fetching: isLoading,
    isReadOnly: !canChange,
    onSelectOpen: () => {
      Keyboard.dismiss()
      return rates.readMissing()
    },
  }

  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <Header title={translate('COST_DETAILS')} />
      <FormBody isBusy={!!work}>
        {isRateInDoubt && (
          <ReportNotice
            level="information"
            icon="ErrorIcon"
            lines={[translate('INCORRECT_RATE')]}
          />
        )}
        <CostAmount
          form={form}
          rates={rates}
          isRateAwaited={isRateAwaited}
          isReadOnly={!canChange}
          onChange={change}
        />
        <DateAndTimePicker
          mode="date"
          date={form.date}
          dateTextKey={TEXT.DATE}
          hasDateChosen={!!form.date}
          isReadOnly={!canChange}
          onChangeDate={({ date }) => void changeDate(date)}
        />
        <SearchableSelect
          {...select}
          label={translate('COST_CATEGORY')}
          value={form.costCategory as CostCategory | undefined}
          options={choices.categories}
          history={categoryHistory}
          renderNoSelection
          onSelect={onSelectCostCategory}
        />
        {!canChange && <TextInput labelKey={TEXT.VAT} value={describeVat(cost.vatType)} readOnly />}
        <SearchableSelect
          {...select}
          label={translate('PAYMENT_TYPE')}
          value={form.paymentType}
          options={choices.paymentTypes}
          onSelect={paymentType => paymentType && change({ paymentType })}
        />
        {report.isChargeable && (
          <RowWithSwitch
            labelKey={TEXT.CHARGEABLE}
            value={form.isChargeable}
            isReadOnly={!canChange}
            onChange={isChargeable => change({ isChargeable })}
          />
        )}
        <TextInput
          labelKey={TEXT.COMMENT}
          value={form.comments ?? ''}
          onChangeText={comments => change({ comments })}
          multiline
          submitBehavior="blurAndSubmit"
          readOnly={!canChange}
        />
        {canChange && (
          <View style={styles.buttons}>
            <Button
              type="secondary"
              title={translate('BUTTON_DELETE')}
              loading={work === 'delete'}
              disabled={!!work}
              onPress={handleDeleteCost}
              fullWidth
              containerStyle={styles.button}
            />
            <Button
              title={translate('BUTTON_SAVE')}
              loading={work === 'save'}
              disabled={!!work || isRateAwaited}
              onPress={handleUpdateCostDetails}
              fullWidth
              containerStyle={styles.button}
            />
          </View>
        )}
      </FormBody>
    </View>
  )
}

const describeVat = (vatType?: VatType) =>
  vatType?.name ? `${vatType.number}: (${vatType.percentage} %) ${vatType.name}` : ''

const styles = StyleSheet.create({
  screen: { flex: 1 },
  buttons: { flexDirection: 'row', columnGap: SPACING.SM, marginTop: SPACING.MD },
  button: { flex: 1 },
})

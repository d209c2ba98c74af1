import { SegmentedButton } from '@ldg/loomwright-shared'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { askFirst } from '@/api/askFirst'
import { SearchableSelect } from '@/components/inputs/SearchableSelect'
import { TextInput } from '@/components/inputs/TextInput'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { type FormProps, formSheet } from '@/components/modals/formSheet'
import { Base } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { ProjectActions } from '@/modules/projects/store/projectActions'
import { getIsUsingFreeText } from '@/modules/projects/store/projectSelectors'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { updateProductsHistory } from '@/store/searchHistoryActions'
import { today } from '@/utils/dates'
import { formatNumber } from '@/utils/numbers'
import { money } from '../money'
import { DropdownActions } from '../store/dropdownActions'
import { useLazyGetOrderlineTemplateQuery } from '../store/orderlineApi'
import { type Currency, NOK, type OrderLine, type VatType, type Wholesaler } from '../store/records'
import { initializeWholesalerModule } from '../store/wholesalerSlice'
import { NumberInput } from './NumberInput'
import {
  amountsOf,
  given,
  isChanged,
  type NumberText,
  openForm,
  type OrderLineForm,
  toOrderLine,
  withoutPrices,
  withTemplate,
} from './orderLineForm'
import { ProductSelect } from './ProductSelect'
import { SelectingInput } from './SelectingInput'
import { StepButton } from './StepButton'
import { TotalRow } from './TotalRow'
import { useVatTypes } from './useVatTypes'

/** What the form has done, as far as it has to wait: it stays open with its input after `false`. */
type Outcome = void | boolean | Promise<void | boolean>

type OrderLineModalProps = {
  isVisible: boolean
  onClose: () => void
  /** Nothing for a new line. */
  editing?: OrderLine
  /** Receives a new line with the id 0. */
  onSave?: (line: OrderLine) => Outcome
  onDelete?: (line: OrderLine) => Outcome
  isReadOnly?: boolean
  currency?: Currency
  /** For the line of a project, in place of an order's. */
  isProject?: boolean
  projectOrOrderId?: number
  /** The unit prices are typed with VAT. */
  isPrioritizeAmountsIncludingVat?: boolean
  /** New lines of the project are billed to the customer. */
  isProjectChargeable?: boolean
  /** Of the project. */
  defaultVat?: VatType
}

/** Adds, changes, shows or deletes one line of an order or a project. */
export function OrderLineModal(props: OrderLineModalProps) {
  const dispatch = useAppDispatch()
  const { isReadOnly = false } = props
  useEffect(() => {
    if (isReadOnly) return
    dispatch(initializeWholesalerModule())
    return () => {
      dispatch(DropdownActions.clearProducts())
    }
  }, [dispatch, isReadOnly])
  return <OrderLineSheet {...props} />
}

const OrderLineSheet = formSheet(OrderLineEditor)

function OrderLineEditor({
  sheet,
  editing,
  onSave,
  onDelete,
  isReadOnly: isLookedAt = false,
  currency = NOK,
  isProject = false,
  projectOrOrderId = 0,
  isPrioritizeAmountsIncludingVat: isIncludingVat = false,
  isProjectChargeable = false,
  defaultVat,
}: FormProps<OrderLineModalProps>) {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const employeeId = useAppSelector(getEmployeeId)
  const isUsingFreeText = useAppSelector(getIsUsingFreeText)
  const { vatTypes, usualVat, noVat } = useVatTypes(defaultVat, !isLookedAt)
  const isChargeable = editing ? !!editing.isChargeable : isProjectChargeable
  const isPriced = !isProject || isChargeable
  const [form, setForm] = useState(() =>
    openForm(editing, {
      isIncludingVat,
      isFreeText: isUsingFreeText,
      noVat: isPriced ? noVat : undefined,
    }),
  )
  const [wholesaler, setWholesaler] = useState<Wholesaler>()
  const [readTemplate, { isFetching }] = useLazyGetOrderlineTemplateQuery()
  const change = (part: Partial<OrderLineForm>) => setForm(current => ({ ...current, ...part }))

  useEffect(() => {
    if (!isLookedAt) dispatch(DropdownActions.loadProducts())
  }, [dispatch, isLookedAt])

  const vatType = form.vatType ?? usualVat
  const isReadOnly = isLookedAt || !!editing?.invoice || sheet.isSaving || isFetching
  const { amountIncludingVatCurrency: total } = amountsOf(form, { isIncludingVat, vatType })

  const chooseProduct = async (productId: number) => {
    if (!projectOrOrderId) return
    const wish = {
      isProject,
      projectOrOrderId: String(projectOrOrderId),
      productId: String(productId),
    }
    // The client has told a failure; what was typed stays.
    const { data } = await readTemplate(wish)
    const template = data?.value
    if (!template) return
    // The service knows nothing yet of a currency that came with another customer.
    const isForeign = !isProject && (template.currency?.id ?? currency.id) !== currency.id
    const proposal = isForeign ? withoutPrices(template) : template
    setForm(current => withTemplate(current, proposal, { isIncludingVat }))
  }

  const save = () =>
    sheet.save(async () => {
      const line = toOrderLine(form, {
        editing,
        vatType,
        isIncludingVat,
        ...(isProject
          ? { projectLine: { isChargeable, date: today() } }
          : { orderId: projectOrOrderId }),
      })
      if (employeeId && line.product)
        dispatch(updateProductsHistory(line.product, wholesaler?.id ?? 0, employeeId))
      return onSave?.(line)
    })
  const remove = () => {
    if (!editing) return
    askFirst(TEXT.WARNING_CONFIRM_DELETE_ORDER_LINES, () =>
      sheet.save(async () => onDelete?.(editing)),
    )
  }

  const isEmpty = form.isFreeText ? !form.description : !form.product
  const isSame =
    !!editing && !sheet.hasFailed && !isChanged(form, editing, { isIncludingVat, vatType })
  const number = (name: 'count' | 'unitPrice' | 'discount') => ({
    number: form[name],
    onChangeNumber: (value: NumberText) => change({ [name]: value }),
    readOnly: isReadOnly,
  })
  const atLeastOne = form.count.text === '0' ? { count: given(1, '1') } : {}
  // 2.3 − 1 comes to 1.2999999999999998, which would stand on the invoice.
  const step = (by: number) =>
    change({ count: given(Number((form.count.value + by).toPrecision(12))) })

  return (
    <BottomHalfModal
      {...sheet.modal}
      testID="orderline_modal"
      labelKey={TEXT.ORDER_LINES}
      hideSaveButton={isLookedAt}
      isSaveButtonDisabled={isReadOnly || isEmpty || isSame || (isPriced && !vatType)}
      isLoading={sheet.isSaving || isFetching}
      onSave={save}
      onDelete={editing && remove}
      isDeleteButtonDisabled={isReadOnly}
    >
      <View style={styles.content}>
        {!editing?.product && (
          <SegmentedButton
            options={[
              { label: translate('PRODUCT'), value: false },
              { label: translate('FREE_TEXT'), value: true },
            ]}
            selectedValue={form.isFreeText}
            disabled={isReadOnly}
            onValueChange={isFreeText => {
              change({ isFreeText })
              // A free text that was opened may differ from what the user prefers.
              if (isFreeText !== isUsingFreeText) dispatch(ProjectActions.toggleIsUsingFreeText())
            }}
          />
        )}
        {form.isFreeText ? (
          <SelectingInput
            labelKey={TEXT.FREE_TEXT}
            value={form.description}
            // A new line would be sold for nothing by who goes straight on to its price.
            onChangeText={description => change({ description, ...(!editing && atLeastOne) })}
            onSubmitEditing={() => change(atLeastOne)}
            readOnly={isReadOnly}
          />
        ) : (
          <ProductSelect
            product={form.product}
            wholesaler={wholesaler}
            onWholesalerSelect={setWholesaler}
            onSelect={({ id }) => void chooseProduct(id)}
            onFreeText={
              editing?.product
                ? undefined
                : description => change({ isFreeText: true, description, count: given(1, '1') })
            }
            isReadOnly={isReadOnly}
          />
        )}
        <View style={styles.row}>
          <NumberInput
            {...number('count')}
            labelKey={TEXT.QUANTITY}
            testID="count_input"
            style={styles.field}
          />
          <StepButton icon="minus" isDisabled={isReadOnly} onPress={() => step(-1)} />
          <StepButton icon="plus" isDisabled={isReadOnly} onPress={() => step(1)} />
        </View>
        {isPriced && (
          <NumberInput
            {...number('unitPrice')}
            labelKey={
              isIncludingVat ? TEXT.UNIT_PRICE_INCLUDING_VAT : TEXT.UNIT_PRICE_EXCLUDING_VAT
            }
          />
        )}
        {!isProject && (
          <SearchableSelect
            label={translate('VAT')}
            value={vatType}
            options={vatTypes}
            keyExtractor={({ id }) => String(id)}
            valueExtractor={({ id }) => id}
            labelExtractor={({ percentage = 0, name }) =>
              name ? `${percentage}% - ${name}` : `${percentage}%`
            }
            renderNoSelection
            isReadOnly={isReadOnly}
            onSelect={chosen => chosen && change({ vatType: chosen })}
          />
        )}
        {isPriced && <NumberInput {...number('discount')} labelKey={TEXT.DISCOUNT} />}
        {isPriced && (
          <TotalRow
            amount={isProject ? formatNumber(total) : money(total, currency)}
            vat={
              isProject
                ? translate('INCLUDING_VAT_WITH_PERCENTAGE').replace(
                    '[VAT_PERCENTAGE]',
                    String(vatType?.percentage ?? 0),
                  )
                : translate('INCLUDING_VAT')
            }
            note={isProject ? translate('ORDERLINE_DISCLAIMER') : undefined}
          />
        )}
        {!form.isFreeText && (
          <TextInput
            testID="input_comment"
            labelKey={TEXT.ADD_NOTES}
            value={form.description}
            onChangeText={description => change({ description })}
            multiline
            autoCorrect={false}
            readOnly={isReadOnly}
          />
        )}
      </View>
    </BottomHalfModal>
  )
}

const styles = StyleSheet.create({
  content: {
    rowGap: Base.spacing.md,
    paddingHorizontal: Base.spacing.md,
    paddingBottom: Base.spacing.lg,
  },
  row: { flexDirection: 'row', alignItems: 'center', columnGap: Base.spacing.sm },
  field: { flex: 1 },
})

import { SegmentedButton, useThemedColors } from '@ldg/loomwright-shared'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { askFirst } from '@/api/askFirst'
import { Touchable } from '@/components/buttons/Touchable'
import { SearchableSelect } from '@/components/inputs/SearchableSelect'
import { TextInput, type TextInputProps } from '@/components/inputs/TextInput'
import { useSelectAll } from '@/components/inputs/useSelectAll'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { type FormProps, formSheet } from '@/components/modals/formSheet'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { ProjectActions } from '@/modules/projects/store/projectActions'
import { getIsUsingFreeText } from '@/modules/projects/store/projectSelectors'
import { selectIsVatOnForCompany } from '@/modules/session/store/permissionsReducer'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { updateProductsHistory } from '@/store/searchHistoryActions'
import { today } from '@/utils/dates'
import { extractNumberFromString, formatNumber } from '@/utils/numbers'
import { DropdownActions } from '../store/dropdownActions'
import { InvoiceActions } from '../store/invoiceActions'
import { selectVatTypeList } from '../store/invoicesSelectors'
import { useLazyGetOrderlineTemplateQuery } from '../store/orderlineApi'
import { type Currency, NOK, type OrderLine, type VatType, type Wholesaler } from '../store/records'
import { initializeWholesalerModule } from '../store/wholesalerSlice'
import {
  amountsOf,
  given,
  isChanged,
  type NumberText,
  openForm,
  type OrderLineForm,
  toOrderLine,
  typed,
  withTemplate,
} from './orderLineForm'
import { ProductSelect } from './ProductSelect'

/** What the form has done, as far as it has to wait: it stays open with its input after `false`. */
type Outcome = void | boolean | Promise<void | boolean>

export type OrderLineModalProps = {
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
  const colors = useOldThemedColors()
  const employeeId = useAppSelector(getEmployeeId)
  const isUsingFreeText = useAppSelector(getIsUsingFreeText)
  const { vatTypes, usualVat } = useVatTypes(defaultVat, !isLookedAt)
  const [form, setForm] = useState(() =>
    openForm(editing, { isIncludingVat, isFreeText: isUsingFreeText }),
  )
  const [wholesaler, setWholesaler] = useState<Wholesaler>()
  const [readTemplate, { isFetching }] = useLazyGetOrderlineTemplateQuery()
  const change = (part: Partial<OrderLineForm>) => setForm(current => ({ ...current, ...part }))

  useEffect(() => {
    if (!isLookedAt) dispatch(DropdownActions.loadProducts())
  }, [dispatch, isLookedAt])

  const vatType = form.vatType ?? usualVat
  const isChargeable = editing ? !!editing.isChargeable : isProjectChargeable
  const isPriced = !isProject || isChargeable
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
    if (template) setForm(current => withTemplate(current, template, { isIncludingVat }))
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
  const isSame = !!editing && !isChanged(form, editing, { isIncludingVat, vatType })
  const number = (name: 'count' | 'unitPrice' | 'discount') => ({
    number: form[name],
    onChangeNumber: (value: NumberText) => change({ [name]: value }),
    readOnly: isReadOnly,
  })
  const step = (by: number) => change({ count: given(form.count.value + by) })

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
              dispatch(ProjectActions.toggleIsUsingFreeText())
            }}
          />
        )}
        {form.isFreeText ? (
          <SelectingInput
            labelKey={TEXT.FREE_TEXT}
            value={form.description}
            onChangeText={description => change({ description })}
            onSubmitEditing={() => {
              if (form.count.text === '0') change({ count: given(1, '1') })
            }}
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
            labelExtractor={({ percentage = 0, name }) => `${percentage}% - ${name}`}
            renderNoSelection
            isReadOnly={isReadOnly}
            onSelect={chosen => chosen && change({ vatType: chosen })}
          />
        )}
        {isPriced && <NumberInput {...number('discount')} labelKey={TEXT.DISCOUNT} />}
        {isPriced && (
          <View style={styles.total}>
            <View style={styles.field}>
              <Text textKey={TEXT.TOTAL} style={[styles.amount, { color: colors.text }]} />
              {isProject && (
                <Text
                  textKey={TEXT.ORDERLINE_DISCLAIMER}
                  style={[styles.note, { color: colors.text_light }]}
                />
              )}
            </View>
            <View>
              <Text style={[styles.amount, { color: colors.text }]}>
                {isProject ? formatNumber(total) : `${currency.code} ${formatNumber(total)}`}
              </Text>
              <Text style={[styles.note, styles.right, { color: colors.text_light }]}>
                {isProject
                  ? translate('INCLUDING_VAT_WITH_PERCENTAGE').replace(
                      '[VAT_PERCENTAGE]',
                      String(vatType?.percentage ?? 0),
                    )
                  : translate('INCLUDING_VAT')}
              </Text>
            </View>
          </View>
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

/** The VAT codes to choose from and the usual one; none while a company with VAT still waits for them. */
function useVatTypes(defaultVat: VatType | undefined, isNeeded: boolean) {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const vatTypes = useAppSelector(selectVatTypeList)
  const isVatOn = useAppSelector(selectIsVatOnForCompany)
  const isMissing = isVatOn && !vatTypes.length && !defaultVat
  useEffect(() => {
    if (isNeeded && isMissing) dispatch(InvoiceActions.requestVatTypeList())
  }, [dispatch, isNeeded, isMissing])

  const noVat = { id: 0, percentage: 0, number: '0', name: translate('NOT_LIABLE_TO_VAT') }
  const usualVat = defaultVat ?? vatTypes[0] ?? (isVatOn ? undefined : noVat)
  return { vatTypes, usualVat }
}

/** Its text is selected when it gains the focus, so that typing replaces it. */
const SelectingInput = (props: TextInputProps) => <TextInput {...useSelectAll()} {...props} />

type NumberInputProps = TextInputProps & {
  number: NumberText
  onChangeNumber: (number: NumberText) => void
}

const NumberInput = ({ number, onChangeNumber, ...props }: NumberInputProps) => (
  <SelectingInput
    {...props}
    keyboardType="decimal-pad"
    value={number.text}
    filter={extractNumberFromString}
    onChangeText={text => {
      // A field that is left tells its text once more.
      if (text !== number.text) onChangeNumber(typed(text))
    }}
  />
)

type StepButtonProps = { icon: 'minus' | 'plus'; isDisabled: boolean; onPress: () => void }

function StepButton({ icon, isDisabled, onPress }: StepButtonProps) {
  const { text_tertiary: color } = useThemedColors().button
  return (
    <Touchable
      testID={icon === 'plus' ? 'add_button' : 'substract_button'}
      accessibilityLabel={icon === 'plus' ? '+1' : '−1'}
      disabled={isDisabled}
      onPress={onPress}
      style={[styles.step, { borderColor: color }, isDisabled && styles.dimmed]}
    >
      <Icon iconSet="MaterialCommunityIcons" name={icon} size={Base.sizes.icon} color={color} />
    </Touchable>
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
  step: {
    width: 44,
    height: 44,
    borderRadius: 22,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dimmed: { opacity: 0.3 },
  total: { flexDirection: 'row', columnGap: Base.spacing.sm },
  amount: { fontSize: Base.fonts.m, fontWeight: '500' },
  note: { fontSize: Base.fonts.xs },
  right: { textAlign: 'right' },
})

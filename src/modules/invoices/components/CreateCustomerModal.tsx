import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { useEntryText } from '@/components/hooks/useEntryText'
import { CurrencySelect } from '@/components/inputs/CurrencySelect'
import { SearchableSelect } from '@/components/inputs/SearchableSelect'
import { SingleSelect } from '@/components/inputs/SingleSelect'
import { TextInput, type TextInputProps } from '@/components/inputs/TextInput'
import { KeyboardScrollView } from '@/components/layout/KeyboardScrollView'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { type FormProps, formSheet } from '@/components/modals/formSheet'
import { FullScreenModal } from '@/components/modals/FullScreenModal'
import { RowWithSwitch } from '@/components/rows/RowWithSwitch'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT, type TextKey } from '@/i18n/texts'
import { getState } from '@/store/handle'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { runAction } from '@/store/watch'
import { trackClick } from '@/utils/analytics'
import { InvoiceActions } from '../store/invoiceActions'
import {
  getCustomerByIndex,
  selectCountries,
  selectCurrencyWrapper,
  selectDefaultSettingsForPrivateCustomer,
} from '../store/invoicesSelectors'
import { invoiceThunks } from '../store/invoiceThunks'
import type { Customer } from '../store/records'
import { mapSendMethodToText } from './mapSendMethodToText'
import {
  type CustomerForm,
  EMPTY_FORM,
  isComplete,
  sendMethodsFor,
  toCustomer,
} from './newCustomer'

const { requestCountries, requestCurrencies } = invoiceThunks

type CreateCustomerModalProps = {
  visible: boolean
  onClose: () => void
  onSave: (customer: Customer) => void
  /** Asks for a name and for what else is at hand, and not how invoices are sent. */
  isFromProjectModule?: boolean
}

/** A new customer, without leaving the task at hand. */
export const CreateCustomerModal = ({ visible, ...props }: CreateCustomerModalProps) => (
  <CustomerSheet isVisible={visible} {...props} />
)

type CustomerSheetProps = Omit<CreateCustomerModalProps, 'visible'> & { isVisible: boolean }

const CustomerSheet = formSheet(CreateCustomerForm)

function CreateCustomerForm({
  sheet,
  onSave,
  isFromProjectModule: isNameOnly = false,
}: FormProps<CustomerSheetProps>) {
  const dispatch = useAppDispatch()
  const textOf = useEntryText()
  const isPrivate = useAppSelector(selectDefaultSettingsForPrivateCustomer)
  const countries = useAppSelector(selectCountries)
  const currencyWrapper = useAppSelector(selectCurrencyWrapper)
  const [form, setForm] = useState(EMPTY_FORM)
  const [invalid, setInvalid] = useState<Partial<Record<keyof CustomerForm, boolean>>>({})
  const [isExpanded, setExpanded] = useState(false)
  const change = (part: Partial<CustomerForm>) => setForm(current => ({ ...current, ...part }))

  useEffect(() => {
    void dispatch(requestCountries())
    void dispatch(requestCurrencies())
  }, [dispatch])

  const save = () =>
    sheet.save(async () => {
      trackClick({
        label: 'create_customer',
        action: isPrivate ? 'private_customer' : 'business_customer',
      })
      const customer = toCustomer(form, { isPrivate, isNameOnly })
      if (!(await runAction(InvoiceActions.requestCustomerCreate(customer)))) return false
      const created = getCustomerByIndex(0)(getState())
      if (created) onSave(created)
      return true
    })

  /** A field that says what is wrong with its text. */
  const field = (name: TextField, label: TextKey, check: Check) => (
    <TextInput
      labelKey={TEXT[label]}
      value={form[name] ?? ''}
      onChangeText={text => change({ [name]: text })}
      requireValidation
      validateOn="change"
      onValidation={isValid => setInvalid(current => ({ ...current, [name]: !isValid }))}
      readOnly={sheet.isSaving}
      {...check}
    />
  )
  const organizationNumber = field('organizationNumber', 'ORGANIZATION_NUMBER', NUMBER)
  const place = (
    <>
      {field('postalCode', 'POSTCODE', NUMBER)}
      {field('city', 'CITY', { maxLength: 100 })}
    </>
  )

  const method = form.invoiceSendMethod
  const isEhf = !isNameOnly && method === 'EHF'
  const isValid = !Object.values(invalid).includes(true)
  return (
    <FullScreenModal
      {...sheet.modal}
      titleTextKey={TEXT.ADD_CUSTOMER}
      rightButtonTextKey={TEXT.BUTTON_SAVE}
      rightButtonDisabled={!isValid || !isComplete(form, { isPrivate, isNameOnly })}
      onRightButtonPress={save}
    >
      <KeyboardScrollView contentContainerStyle={styles.form}>
        <TextInput
          labelKey={TEXT.NAME}
          value={form.name}
          onChangeText={name => change({ name })}
          maxLength={255}
          readOnly={sheet.isSaving}
          autoFocus
        />
        <RowWithSwitch
          labelKey={TEXT.PRIVATE_CUSTOMER}
          value={isPrivate}
          isReadOnly={sheet.isSaving}
          onChange={() => dispatch(InvoiceActions.setDefaultPrivateCustomer(!isPrivate))}
        />
        {!isNameOnly && (
          <>
            <SingleSelect
              titleKey={TEXT.INVOICE_SEND_METHOD}
              data={sendMethodsFor(isPrivate)}
              selected={method}
              compareFunction={(one, other) => one === other}
              labelExtractor={one => textOf(mapSendMethodToText(one))}
              isReadOnly={sheet.isSaving}
              onSelect={invoiceSendMethod => change({ invoiceSendMethod })}
              style={styles.methods}
            />
            {isEhf && !isPrivate && organizationNumber}
            {(method === 'EMAIL' || method === 'EFAKTURA') &&
              field('invoiceEmail', 'EMAIL_FOR_INVOICE', EMAIL)}
            {(method === 'EFAKTURA' || method === 'VIPPS') &&
              field('phoneNumberMobile', 'PHONE_NUMBER_MOBILE', PHONE)}
            {isEhf && place}
          </>
        )}
        <Expander isExpanded={isExpanded} onPress={() => setExpanded(!isExpanded)} />
        {isExpanded && (
          <>
            {!isPrivate && !isEhf && organizationNumber}
            {field('email', 'EMAIL', EMAIL)}
            {field('phoneNumber', 'PHONE_NUMBER', PHONE)}
            {field('addressLine1', 'ADDRESS', { maxLength: 255 })}
            {!isEhf && place}
            <SearchableSelect
              label={textOf(TEXT.COUNTRY)}
              value={countries.find(({ id }) => id === form.country?.id) ?? form.country}
              options={countries}
              keyExtractor={({ id }) => String(id)}
              valueExtractor={({ id }) => id}
              labelExtractor={({ name = '' }) => name}
              renderNoSelection
              isReadOnly={sheet.isSaving}
              onSelectOpen={() =>
                countries.length > 0 ||
                dispatch(requestCountries()).then(requestCountries.fulfilled.match)
              }
              onSelect={country => change({ country })}
            />
          </>
        )}
        {!isNameOnly && (
          <View style={styles.currency}>
            <Text textKey={TEXT.CURRENCY} />
            <CurrencySelect
              currency={form.currency}
              currencyWrapper={currencyWrapper}
              labelExtractor={({ code }) => code}
              onCurrencyChange={currency => change({ currency })}
              readOnly={sheet.isSaving}
            />
          </View>
        )}
      </KeyboardScrollView>
    </FullScreenModal>
  )
}

type TextField = Exclude<keyof CustomerForm, 'country' | 'currency' | 'invoiceSendMethod'>
type Check = Pick<TextInputProps, 'inputType' | 'maxLength'>

const NUMBER: Check = { inputType: 'number', maxLength: 100 }
const EMAIL: Check = { inputType: 'email' }
const PHONE: Check = { inputType: 'tel' }

function Expander({ isExpanded, onPress }: { isExpanded: boolean; onPress: () => void }) {
  const { text, icon } = useOldThemedColors()
  return (
    <Touchable aria-expanded={isExpanded} onPress={onPress} style={styles.expander}>
      <Text
        textKey={TEXT.ENTER_MORE_DETAILS_OPTIONAL}
        style={[styles.expanderText, { color: text }]}
      />
      <Icon
        iconSet="MaterialIcons"
        name={isExpanded ? 'expand-less' : 'expand-more'}
        size={Base.sizes.icon}
        color={icon}
      />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  form: { padding: Base.spacing.md, rowGap: Base.spacing.md },
  methods: { paddingHorizontal: 0, marginVertical: 0 },
  expander: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 44,
  },
  expanderText: { flexShrink: 1, fontSize: Base.fonts.s },
  currency: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
})

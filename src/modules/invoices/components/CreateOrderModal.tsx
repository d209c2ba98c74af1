import { Button } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { DateInput } from '@/components/inputs/DateInput'
import { TextInput } from '@/components/inputs/TextInput'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { type FormProps, formSheet } from '@/components/modals/formSheet'
import { Base } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { runAction } from '@/store/watch'
import { SERVER_FORMAT, today } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import { InvoiceActions } from '../store/invoiceActions'
import type { Customer } from '../store/records'
import { CustomerSelect } from './CustomerSelect'
import { dueDateFor, termsFor } from './paymentTerms'

type CreateOrderModalProps = {
  isVisible: boolean
  onClose: () => void
  /** Opened from the home screen, to which the order's screen leads back. */
  fromQuickActions?: boolean
}

/** The few things that every order begins with; the rest follows in its own screen. */
export const CreateOrderModal = formSheet(CreateOrderForm)

const IN_TWO_WEEKS = 14

function CreateOrderForm({ sheet, fromQuickActions }: FormProps<CreateOrderModalProps>) {
  const translate = useTranslate()
  const [customer, setCustomer] = useState<Customer>()
  const [orderDate, setOrderDate] = useState(today)
  const [dueDate, setDueDate] = useState(() =>
    dayjs().add(IN_TWO_WEEKS, 'day').format(SERVER_FORMAT),
  )
  const [reference, setReference] = useState('')
  const [comment, setComment] = useState('')

  const proposeDueDate = (date: string, of?: Customer) =>
    setDueDate(current => dueDateFor(date, of) ?? current)

  const create = () => {
    if (!customer) return
    // The order's screen opens once the service has it. Should it refuse, the sheet opens with all of
    // this again.
    sheet.setAside()
    void sheet.save(() =>
      runAction(
        InvoiceActions.requestOrderCreate({
          customerId: customer.id,
          orderDate,
          deliveryDate: orderDate,
          comment,
          reference,
          receiverEmail: customer.invoiceEmail,
          currency: { id: customer.currency?.id ?? 1 },
          ...termsFor(orderDate, dueDate, customer),
          fromQuickActions,
        }),
      ),
    )
  }

  return (
    <BottomHalfModal {...sheet.modal} title={translate('CREATE_ORDER')} hideSaveButton>
      <View style={styles.form}>
        <CustomerSelect
          customer={customer}
          isReadOnly={sheet.isSaving}
          onSelect={chosen => {
            setCustomer(chosen)
            proposeDueDate(orderDate, chosen)
          }}
        />
        <View style={styles.dates}>
          <DateInput
            labelKey={TEXT.DATE}
            date={orderDate}
            readOnly={sheet.isSaving}
            onChangeDate={date => {
              setOrderDate(date)
              proposeDueDate(date, customer)
            }}
            containerStyle={styles.date}
          />
          <DateInput
            labelKey={TEXT.LABEL_DUE_DATE}
            date={dueDate}
            isDueDate
            readOnly={sheet.isSaving}
            onChangeDate={setDueDate}
            containerStyle={styles.date}
          />
        </View>
        <TextInput
          labelKey={TEXT.REFERENCE}
          value={reference}
          onChangeText={setReference}
          maxLength={100}
          readOnly={sheet.isSaving}
        />
        <TextInput
          labelKey={TEXT.COMMENT}
          value={comment}
          onChangeText={setComment}
          maxLength={255}
          multiline
          readOnly={sheet.isSaving}
        />
        <Button
          title={translate('CREATE')}
          disabled={!customer?.id || !orderDate || !dueDate}
          loading={sheet.isSaving}
          onPress={create}
        />
      </View>
    </BottomHalfModal>
  )
}

const styles = StyleSheet.create({
  form: {
    rowGap: Base.spacing.md,
    paddingHorizontal: Base.spacing.md,
    paddingBottom: Base.spacing.lg,
  },
  dates: { flexDirection: 'row', columnGap: Base.spacing.sm },
  date: { flex: 1 },
})

import { Button } from '@ldg/loomwright-shared'
import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { DateInput } from '@/components/inputs/DateInput'
import { TextInput } from '@/components/inputs/TextInput'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { type FormProps, formSheet } from '@/components/modals/formSheet'
import { Base } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { runAction } from '@/store/watch'
import { InvoiceActions } from '../store/invoiceActions'
import type { Customer } from '../store/records'
import { CustomerSelect } from './CustomerSelect'
import { dueDateFor, termsFor } from './paymentTerms'
import { useNewOrder } from './useNewOrder'

type CreateOrderModalProps = {
  isVisible: boolean
  onClose: () => void
  /** Opened from the home screen, to which the order's screen leads back. */
  fromQuickActions?: boolean
}

/** The few things that every order begins with; the rest follows in its own screen. */
export const CreateOrderModal = formSheet(CreateOrderForm)

function CreateOrderForm({ sheet, fromQuickActions }: FormProps<CreateOrderModalProps>) {
  const translate = useTranslate()
  const { form, change, passOn } = useNewOrder()
  const { customer, orderDate, dueDate, reference, comment } = form
  const { isVisible } = sheet.modal
  const isInFront = useRef(isVisible)
  useEffect(() => {
    isInFront.current = isVisible
  }, [isVisible])

  const proposeDueDate = (date: string, of?: Customer) => {
    const proposed = dueDateFor(date, of)
    if (proposed) change({ dueDate: proposed })
  }

  const create = async () => {
    if (!customer) return
    // The order's screen opens once the service has it.
    sheet.setAside()
    const isCreated = await sheet.save(() =>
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
    if (isCreated || isInFront.current) return
    // This form would go with its screen, and may be gone already.
    passOn()
    sheet.close()
  }

  return (
    <BottomHalfModal {...sheet.modal} title={translate('CREATE_ORDER')} hideSaveButton>
      <View style={styles.form}>
        <CustomerSelect
          customer={customer}
          isReadOnly={sheet.isSaving}
          onSelect={chosen => {
            change({ customer: chosen })
            proposeDueDate(orderDate, chosen)
          }}
        />
        <View style={styles.dates}>
          <DateInput
            labelKey={TEXT.DATE}
            date={orderDate}
            readOnly={sheet.isSaving}
            onChangeDate={date => {
              change({ orderDate: date })
              proposeDueDate(date, customer)
            }}
            containerStyle={styles.date}
          />
          <DateInput
            labelKey={TEXT.LABEL_DUE_DATE}
            date={dueDate}
            isDueDate
            readOnly={sheet.isSaving}
            onChangeDate={date => change({ dueDate: date })}
            containerStyle={styles.date}
          />
        </View>
        <TextInput
          labelKey={TEXT.REFERENCE}
          value={reference}
          onChangeText={text => change({ reference: text })}
          maxLength={100}
          readOnly={sheet.isSaving}
        />
        <TextInput
          labelKey={TEXT.COMMENT}
          value={comment}
          onChangeText={text => change({ comment: text })}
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

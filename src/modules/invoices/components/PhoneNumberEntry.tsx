import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { TextInput } from '@/components/inputs/TextInput'
import { Base } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { InvoiceActions } from '../store/invoiceActions'
import { selectIsSavingPhoneNumber } from '../store/invoicesSelectors'

type PhoneNumberEntryProps = { customerId?: number; orderId: number; isCreditNote: boolean }

/** Asks for the number without which a customer can't get eFaktura. It goes once the number is there. */
export function PhoneNumberEntry({ customerId, orderId, isCreditNote }: PhoneNumberEntryProps) {
  const dispatch = useAppDispatch()
  const isSaving = useAppSelector(selectIsSavingPhoneNumber)
  const [number, setNumber] = useState('')
  const save = () => {
    if (number && customerId)
      dispatch(InvoiceActions.requestSavePhoneNumber(customerId, number, orderId, isCreditNote))
  }
  return (
    <View style={styles.entry}>
      <TextInput
        testID="phone-number-input"
        labelKey={TEXT.PHONE_NUMBER}
        value={number}
        onChangeText={setNumber}
        keyboardType="phone-pad"
        readOnly={isSaving}
      />
      <Button
        size="small"
        titleKey={TEXT.SAVE_PHONE_NUMBER}
        disabled={isSaving}
        loading={isSaving}
        onPress={save}
      />
    </View>
  )
}

const styles = StyleSheet.create({ entry: { rowGap: Base.spacing.xs } })

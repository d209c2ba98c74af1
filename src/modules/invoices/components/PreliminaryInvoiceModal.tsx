import { SegmentedButton, useThemedColors } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { SaveLabel } from '@/components/buttons/SaveLabel'
import { Touchable } from '@/components/buttons/Touchable'
import { useServiceSource } from '@/components/hooks/useServiceSource'
import { TextInput } from '@/components/inputs/TextInput'
import { FailedState } from '@/components/layout/FailedState'
import { Motion } from '@/components/layout/Motion'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { PdfDocument } from '@/components/media/PdfDocument'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT, type TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { selectHasInvoicingAccess } from '@/modules/session/store/permissionsReducer'
import { getServerUrl } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { trackClick } from '@/utils/analytics'
import type { InvoiceSendMethod, InvoiceSendTypeInfo } from '../store/records'
import { PhoneNumberEntry } from './PhoneNumberEntry'
import { canSend, type Note, notesOn, offeredMethods, usualMethod } from './sendRules'

type PreliminaryInvoiceModalProps = {
  visible: boolean
  /** Without one there is nothing to show or to send. */
  preliminaryInvoiceId?: number
  orderId: number
  isCreditNote: boolean
  customerId?: number
  customerName?: string
  customerPhoneNumber?: string
  customerMobilePhoneNumber?: string
  isPrivateCustomer?: boolean
  singleCustomerInvoice?: boolean
  /** The way in which the customer got invoices so far. */
  invoiceSendMethod?: InvoiceSendMethod
  invoiceSendType?: InvoiceSendTypeInfo
  companyInvoiceSendTypes?: string[]
  email?: string
  onChangeEmail: (email: string) => void
  onClose: () => void
  onSend: (method: InvoiceSendMethod) => void
  onLater: () => void
  /** Told when the sheet has gone. */
  onHide: () => void
}

/** Both ways to eFaktura have one name: the company has only one of them. */
const LABELS: Partial<Record<InvoiceSendMethod, TextKey>> = {
  EFAKTURA: 'SEND_METHOD_EFAKTURA',
  VIPPS: 'SEND_METHOD_EFAKTURA',
  EHF: 'SEND_METHOD_EHF',
  EMAIL: 'EMAIL',
  MANUAL: 'SEND_METHOD_MANUAL',
}

/**
 * The last look at an invoice, and the choice of how it goes out. The choice lasts as long as the
 * order's screen: another customer needs another element.
 */
export function PreliminaryInvoiceModal(props: PreliminaryInvoiceModalProps) {
  const { preliminaryInvoiceId, isPrivateCustomer = false, email = '', invoiceSendMethod } = props
  const translate = useTranslate()
  const colors = useOldThemedColors()
  const hasAccess = useAppSelector(selectHasInvoicingAccess)
  const [chosen, setChosen] = useState<InvoiceSendMethod>()
  const [isReady, setReady] = useState(false)
  const [wasReady, setWasReady] = useState(false)

  const receiver = {
    ...props,
    isPrivateCustomer,
    singleCustomerInvoice: props.singleCustomerInvoice ?? false,
    hasPhoneNumber: !!props.customerPhoneNumber || !!props.customerMobilePhoneNumber,
  }
  const method = chosen ?? usualMethod(receiver)
  const notes = notesOn(method, receiver)

  const send = () => {
    const kind = isPrivateCustomer ? 'private' : 'business'
    const former = invoiceSendMethod ?? 'EMAIL'
    trackClick({
      label: 'send_invoice',
      action: `send_invoice_${former}${former === 'EMAIL' ? `_${kind}` : ''}`,
    })
    props.onSend(method)
  }

  return (
    <BottomHalfModal
      isVisible={props.visible}
      labelKey={TEXT.INVOICE}
      disableSwipeDown
      hideSwipeDownBar
      extraPaddingTop
      onClose={props.onClose}
      onModalHide={() => {
        // The next opening shows the invoice as it will be then.
        setReady(false)
        props.onHide()
      }}
      onSave={send}
      isSaveButtonDisabled={!hasAccess || !isReady || !canSend(method, email, receiver)}
      saveComponent={<SaveLabel textKey={TEXT.SEND} icon="send" />}
      onSecondaryAction={props.onLater}
      secondaryActionComponent={<LaterButton isDisabled={!isReady} onPress={props.onLater} />}
    >
      <View style={styles.content}>
        {wasReady && (
          <Motion kind="fadeIn" style={styles.saved}>
            <Text
              textKey={TEXT.SAVED_AS_DRAFT}
              style={[styles.note, { color: colors.text_light }]}
            />
            <Icon
              iconSet="MaterialCommunityIcons"
              name="file-check-outline"
              size={Base.sizes.icon_small}
              color={colors.text_light}
            />
          </Motion>
        )}
        {props.companyInvoiceSendTypes && (
          <SegmentedButton
            options={offeredMethods(receiver).map(value => ({
              value,
              label: translate(LABELS[value] ?? 'EMAIL'),
            }))}
            selectedValue={method}
            onValueChange={setChosen}
          />
        )}
        {notes === 'phone' ? (
          <PhoneNumberEntry
            customerId={props.customerId}
            orderId={props.orderId}
            isCreditNote={props.isCreditNote}
          />
        ) : (
          notes.map(note => <Remark key={note.text} {...note} customerName={props.customerName} />)
        )}
        {method === 'EMAIL' && (
          <TextInput
            testID="email"
            labelKey={TEXT.EMAIL_FOR_INVOICE}
            inputType="email"
            requireValidation
            validateOn="change"
            value={email}
            onChangeText={props.onChangeEmail}
            disabled={!isReady}
          />
        )}
        {!preliminaryInvoiceId && <Remark text="NO_ATTACHMENTS" isWarning />}
        {!hasAccess && <Remark text="ENTITLEMENTS_HINT_1" />}
      </View>
      {!!preliminaryInvoiceId && (
        <PreliminaryInvoice
          id={preliminaryInvoiceId}
          onReady={() => {
            setReady(true)
            setWasReady(true)
          }}
        />
      )}
    </BottomHalfModal>
  )
}

type RemarkProps = Note & { customerName?: string }

function Remark({ text, isWarning, customerName = '' }: RemarkProps) {
  const colors = useOldThemedColors()
  return (
    <View style={styles.remark}>
      <Icon
        iconSet="MaterialIcons"
        name={isWarning ? 'warning' : 'info'}
        size={Base.sizes.icon_small}
        color={isWarning ? colors.warning : colors.primary}
      />
      <Text
        textKey={TEXT[text]}
        params={{ customerName }}
        style={[styles.remarkText, { color: colors.text }]}
      />
    </View>
  )
}

type LaterButtonProps = { isDisabled: boolean; onPress: () => void }

function LaterButton({ isDisabled, onPress }: LaterButtonProps) {
  const { text_tertiary: color } = useThemedColors().button
  return (
    <Touchable
      testID="laterButton"
      disabled={isDisabled}
      onPress={onPress}
      style={[styles.later, isDisabled && styles.disabled]}
    >
      <Text textKey={TEXT.SEND_LATER} style={[styles.note, { color }]} />
      <Icon
        iconSet="MaterialCommunityIcons"
        name="clock-outline"
        size={Base.sizes.icon_small}
        color={color}
      />
    </Touchable>
  )
}

type PreliminaryInvoiceProps = {
  id: number
  /** It stands, or will never come: the user then decides without having seen it. */
  onReady: () => void
}

function PreliminaryInvoice({ id, onReady }: PreliminaryInvoiceProps) {
  const { height } = useWindowDimensions()
  const source = useServiceSource(`${useAppSelector(getServerUrl)}/v2/invoice/${id}/pdf`)
  return (
    <PdfDocument
      {...source}
      fit="both"
      loadingTextKey={TEXT.PROCESSING_INVOICE}
      onLoad={onReady}
      onError={onReady}
      fallback={(_, readAgain) => <FailedState onRefresh={readAgain} />}
      style={{ height: height / 2 }}
    />
  )
}

const styles = StyleSheet.create({
  content: { rowGap: Base.spacing.sm, padding: Base.spacing.md, paddingTop: 0 },
  saved: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    columnGap: Base.spacing.xxs,
  },
  note: { fontSize: Base.fonts.xs },
  remark: { flexDirection: 'row', columnGap: Base.spacing.xs },
  remarkText: { flex: 1, fontSize: Base.fonts.s },
  later: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: Base.spacing.xxs,
    minHeight: 44,
    marginRight: Base.spacing.sm,
  },
  disabled: { opacity: 0.3 },
})

import { Header, useThemedColors } from '@ldg/loomwright-shared'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useReading } from '@/components/hooks/useReading'
import { useSelection } from '@/components/hooks/useSelection'
import { SearchHeader } from '@/components/inputs/SearchHeader'
import { FailedState } from '@/components/layout/FailedState'
import { FoundList } from '@/components/layout/FoundList'
import { Notice } from '@/components/layout/Notice'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { setApprovalModuleLastTab } from '@/modules/profile/store/settingsActions'
import { useReopening } from '@/navigation/reopening'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { runAction } from '@/store/watch'
import { trackClick } from '@/utils/analytics'
import { searchHeld } from '@/utils/searchHeld'
import { ApproveButton } from '../components/ApproveButton'
import { VoucherApprovalMenu } from '../components/VoucherApprovalMenu'
import { type VoucherDecision, VoucherDecisions } from '../components/VoucherDecisions'
import { VoucherRow } from '../components/VoucherRow'
import { openVouchers } from '../openVouchers'
import * as actions from '../store/voucherApprovalActions'
import { selectCanDecide, selectVoucherApproval } from '../store/voucherApprovalSelectors'

const PICTURE = 'empty_state_approval_vouchers'

/** The suppliers' invoices that wait for the user: searched, opened, and several decided on at once. */
export function VoucherApprovalScreen() {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const { background } = useThemedColors()
  const state = useAppSelector(selectVoucherApproval)
  const { supplierInvoices: invoices, isRefreshingSupplierInvoices: isRefreshing } = state
  const canDecide = useAppSelector(selectCanDecide)
  const { isReading, read } = useReading(actions.requestSupplierInvoicesToApprove)
  const isLoading = isReading || state.isLoadingSupplierInvoices
  const { selected, toggle, clear } = useSelection(invoices)
  const [text, setText] = useState('')
  const [decision, setDecision] = useState<VoucherDecision>()

  const refresh = () => dispatch(actions.requestSupplierInvoicesToApprove(true))
  useReopening(refresh)
  useEffect(() => void dispatch(setApprovalModuleLastTab('VoucherApprovals')), [dispatch])

  const decide = (type: VoucherDecision['type']) => () =>
    setDecision({ type, invoiceIds: selected })

  const list = () => {
    if (invoices.length || isLoading || isRefreshing)
      return (
        <FoundList
          items={search(invoices, text)}
          searched={text}
          isLoading={isLoading || !invoices.length}
          isRefreshing={isRefreshing}
          onRefresh={refresh}
          picture={PICTURE}
          renderItem={invoice => (
            <VoucherRow
              invoice={invoice}
              isItemSelected={selected.includes(invoice.id)}
              onOpen={({ id }) => openVouchers('VoucherDetails', { supplierInvoiceId: id })}
              onSelect={toggle}
            />
          )}
        />
      )
    if (state.hasListFailed) return <FailedState onRefresh={read} />
    return (
      <Notice
        picture={PICTURE}
        title={TEXT.EMPTY_STATE_NO_VOUCHERS_FOUND_TITLE}
        text={TEXT.EMPTY_STATE_NO_VOUCHERS_FOUND_BODY}
        onRefresh={read}
      />
    )
  }

  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <SearchHeader
        testID="search"
        header={
          <Header
            title={translate('VOUCHERS')}
            rightComponent={
              selected.length > 0 && (
                <VoucherApprovalMenu
                  menuItems={[
                    { text: TEXT.BUTTON_REJECT, callback: decide('reject') },
                    { text: TEXT.VOUCHER_APPROVAL_ADD_ATTESTANT, callback: decide('addRecipient') },
                  ]}
                />
              )
            }
          />
        }
        onSearch={setText}
      />
      {list()}
      {selected.length > 0 && (
        <ApproveButton
          count={selected.length}
          onPress={() => {
            trackClick({ label: 'approve_invoice', action: 'approve_invoice_overview' })
            decide('approve')()
          }}
        />
      )}
      <VoucherDecisions
        decision={decision}
        isBlocked={!canDecide || !selected.length}
        approvedText={TEXT.STATE_APPROVED}
        onClose={() => setDecision(undefined)}
        onApprove={comment => runAction(actions.requestApproveSupplierInvoices(selected, comment))}
        onReject={comment => runAction(actions.requestRejectSupplierInvoices(selected, comment))}
        onAddRecipient={({ id }, comment) => {
          clear()
          return runAction(actions.requestAddRecipient(selected, id, comment))
        }}
        onDecided={clear}
      />
    </View>
  )
}

type Invoices = ReturnType<typeof selectVoucherApproval>['supplierInvoices']

/** An invoice without a supplier can't be searched for, and always stays in sight. */
const search = (invoices: Invoices, text: string) =>
  searchHeld(invoices, text, {
    names: ({ supplier, voucher: { postings } }) =>
      supplier?.name
        ? [supplier.name, postings[0]?.department?.name, postings[0]?.project?.displayName]
        : [text],
    figures: ({ amountCurrency, invoiceDueDate }) => [amountCurrency, invoiceDueDate],
    clean: typed => typed,
  })

const styles = StyleSheet.create({ screen: { flex: 1 } })

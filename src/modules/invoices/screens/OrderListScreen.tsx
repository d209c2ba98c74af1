import { Header, PALETTE, useThemedColors } from '@ldg/loomwright-shared'
import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { askFirst } from '@/api/askFirst'
import { Button } from '@/components/buttons/Button'
import { useReading } from '@/components/hooks/useReading'
import { useSelection } from '@/components/hooks/useSelection'
import { SearchHeader } from '@/components/inputs/SearchHeader'
import { FailedState } from '@/components/layout/FailedState'
import { FoundList } from '@/components/layout/FoundList'
import { Notice } from '@/components/layout/Notice'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { useReopening } from '@/navigation/reopening'
import { vibrate } from '@/platform/haptics'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { searchHeld } from '@/utils/searchHeld'
import { InvoiceActionButton } from '../components/InvoiceActionButton'
import { OrderRow } from '../components/OrderRow'
import { DropdownActions } from '../store/dropdownActions'
import { InvoiceActions } from '../store/invoiceActions'
import { getOrderList, isLoadingOrderList } from '../store/invoicesSelectors'

/** A single letter finds nearly everything. */
const SHORTEST_SEARCH = 2

/** The open orders: searched, opened, begun, and several deleted at once. */
export function OrderListScreen() {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const { background } = useThemedColors()
  const orders = useAppSelector(getOrderList)
  const isLoading = useAppSelector(isLoadingOrderList)
  const { isReading, hasFailed, read } = useReading(InvoiceActions.requestOrderList)
  useReopening(read)
  const [text, setText] = useState('')
  const { selected, toggle, clear } = useSelection(orders)
  const screen = [styles.screen, { backgroundColor: background }]

  useFocusEffect(
    useCallback(() => {
      dispatch(InvoiceActions.setDefaultView(true))
    }, [dispatch]),
  )
  useEffect(
    () => () => {
      dispatch(DropdownActions.clearProducts())
    },
    [dispatch],
  )

  if (!orders.length && !isReading && !isLoading) {
    return (
      <View style={screen}>
        <Header title={translate('ORDERS')} />
        {hasFailed ? (
          <FailedState onRefresh={read} />
        ) : (
          <Notice
            picture="invoice_empty_state"
            title={TEXT.ORDERS_INVOCIES_EMPTY_STATE_TITLE}
            text={TEXT.ORDERS_INVOCIES_EMPTY_STATE_SUBTITLE}
            onRefresh={read}
          />
        )}
        <InvoiceActionButton />
      </View>
    )
  }

  const found =
    text.length < SHORTEST_SEARCH
      ? orders
      : searchHeld(orders, text, {
          names: ({ customer }) => [customer?.name],
          figures: ({ number, amount, dueDate }) => [number, amount, dueDate],
        })
  const remove = () => {
    vibrate(100)
    askFirst(TEXT.WARNING_CONFIRM_DELETE_ORDER, () => {
      dispatch(InvoiceActions.requestOrderListDelete(selected))
      clear()
    })
  }

  return (
    <View style={screen}>
      <SearchHeader
        header={
          <Header
            title={translate('ORDERS')}
            rightComponent={
              selected.length > 0 && (
                <Button
                  testID="DeleteButton"
                  size="small"
                  title={`${translate('BUTTON_DELETE')} (${selected.length})`}
                  buttonColor={DELETE_COLOR}
                  onPress={remove}
                />
              )
            }
          />
        }
        onSearch={setText}
      />
      <FoundList
        items={found}
        searched={text}
        isLoading={isLoading || isReading}
        onRefresh={read}
        picture="empty_state_project"
        renderItem={order => (
          <OrderRow data={order} isSelected={selected.includes(order.id)} onSelect={toggle} />
        )}
      />
      <InvoiceActionButton />
    </View>
  )
}

const DELETE_COLOR = { default: PALETTE.RED_100, active: PALETTE.RED_120 }

const styles = StyleSheet.create({ screen: { flex: 1 } })

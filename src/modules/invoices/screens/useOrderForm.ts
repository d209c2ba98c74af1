import { useState } from 'react'
import { Keyboard } from 'react-native'
import { getState } from '@/store/handle'
import { runAction } from '@/store/watch'
import { InvoiceActions } from '../store/invoiceActions'
import { selectOpenOrder } from '../store/invoicesSelectors'
import type { InvoiceSendMethod, Order } from '../store/records'
import { afterSave, openOrderForm, type OrderForm, toOrder } from './orderForm'

/**
 * The form of one order. It begins with what the service holds; after that only its own saves change
 * it, and while one of them runs it takes no input. `order` is what the service holds now, as far as the
 * form knows.
 */
export function useOrderForm(order: Order) {
  const [form, setForm] = useState(() => openOrderForm(order))
  const [hasChanges, setHasChanges] = useState(false)
  const [isBusy, setBusy] = useState(false)
  /** A send that failed may have changed how the customer gets invoices. */
  const [isMethodSure, setMethodSure] = useState(true)

  const run = async (action: Parameters<typeof runAction>[0]) => {
    Keyboard.dismiss()
    setBusy(true)
    const succeeded = await runAction(action)
    setBusy(false)
    if (succeeded) setHasChanges(false)
    return succeeded
  }

  return {
    form,
    hasChanges,
    isBusy,

    /** A field that is left tells its text once more, which is no change. */
    change: (part: Partial<OrderForm>) => {
      const names = Object.keys(part) as (keyof OrderForm)[]
      if (names.every(name => part[name] === form[name])) return
      setForm(current => ({ ...current, ...part }))
      setHasChanges(true)
    },

    save: async () => {
      const isSaved = await run(InvoiceActions.requestOrderUpdate(toOrder(form, order)))
      const held = selectOpenOrder(order.id)(getState())
      if (held) setForm(current => afterSave(current, held, isSaved))
      return isSaved
    },

    /** Only what has been saved goes out. */
    send: async (invoiceSendMethod: InvoiceSendMethod) => {
      const updateSendMethod =
        !isMethodSure || invoiceSendMethod !== order.customer?.invoiceSendMethod
      setMethodSure(!updateSendMethod)
      return run(
        InvoiceActions.requestInvoiceOrder({
          order,
          invoiceSendMethod,
          email: form.receiverEmail,
          updateSendMethod,
        }),
      )
    },

    saveEmail: () =>
      run(
        InvoiceActions.requestOrderDetailsUpdate({ ...order, receiverEmail: form.receiverEmail }),
      ),
  }
}

import { useState } from 'react'
import { Keyboard } from 'react-native'
import { getState } from '@/store/handle'
import { runAction } from '@/store/watch'
import { InvoiceActions } from '../store/invoiceActions'
import { selectOpenOrder } from '../store/invoicesSelectors'
import { chosenDueDates } from '../store/orders'
import type { InvoiceSendMethod, Order } from '../store/records'
import {
  afterSave,
  dueDateOf,
  openOrderForm,
  type OrderForm,
  termsOfInvoice,
  toOrder,
} from './orderForm'

/**
 * The form of one order. It begins with what the service holds; after that only its own saves change
 * it, and while one of them runs it takes no input. `order` is what the service holds now, as far as the
 * form knows.
 */
export function useOrderForm(order: Order) {
  const [{ form, hasChanges }, setState] = useState(() => ({
    form: openOrderForm(order),
    hasChanges: false,
  }))
  const [isBusy, setBusy] = useState(false)

  const run = async (work: () => Promise<boolean>) => {
    Keyboard.dismiss()
    setBusy(true)
    const succeeded = await work()
    setBusy(false)
    if (succeeded) setState(current => ({ ...current, hasChanges: false }))
    return succeeded
  }

  const held = () => selectOpenOrder(order.id)(getState())
  /** Brings the customer as the service has them now. */
  const readAgain = () => runAction(InvoiceActions.requestOrder(order.id))

  return {
    form,
    // A chosen file may come from the cloud while a save runs, which doesn't take it along.
    hasChanges: hasChanges || form.pending.length > 0,
    isBusy,

    /**
     * Takes what has changed, or how. It stays the same while the user types, and with it the lines, which
     * may be many. A field that is left tells its text once more, which is no change.
     */
    change: (next: Partial<OrderForm> | ((form: OrderForm) => OrderForm)) =>
      setState(current => {
        const part = typeof next === 'function' ? next(current.form) : next
        const names = Object.keys(part) as (keyof OrderForm)[]
        if (names.every(name => part[name] === current.form[name])) return current
        return { form: { ...current.form, ...part }, hasChanges: true }
      }),

    save: async () => {
      const isSaved = await run(async () => {
        const succeeded = await runAction(InvoiceActions.requestOrderUpdate(toOrder(form, order)))
        // The list to choose a customer from may be older than what became of them.
        if (succeeded && form.customer?.id !== order.customer?.id) await readAgain()
        return succeeded
      })
      if (isSaved && form.isDueDateChosen) chosenDueDates.set(order.id, dueDateOf(form))
      const saved = held()
      if (saved)
        setState(current => ({ ...current, form: afterSave(current.form, saved, isSaved) }))
      return isSaved
    },

    /** Only what has been saved goes out. The service sends it the way that its customer has by then. */
    send: (invoiceSendMethod: InvoiceSendMethod) =>
      run(async () => {
        const sold = (await readAgain()) && held()
        if (!sold) return false
        return runAction(
          InvoiceActions.requestInvoiceOrder({
            order: sold,
            invoiceSendMethod,
            email: form.receiverEmail,
            terms: termsOfInvoice(form),
            updateSendMethod: invoiceSendMethod !== sold.customer?.invoiceSendMethod,
          }),
        )
      }),

    saveEmail: () => {
      const { receiverEmail } = form
      return run(() =>
        runAction(InvoiceActions.requestOrderDetailsUpdate({ ...order, receiverEmail })),
      )
    },
  }
}

import { createAction } from '@reduxjs/toolkit'
import * as types from './actionTypes'
import type {
  Currency,
  Customer,
  Invoice,
  InvoiceSendMethod,
  InvoiceSendTypeInfo,
  InvoiceSettings,
  NewCustomer,
  Order,
  OrderDocument,
  OrderLine,
  PaymentTerms,
  VatType,
} from './records'

/** An order as it is begun: the rest follows in its form. */
export type NewOrder = PaymentTerms & {
  customerId: number
  orderDate: string
  /** Where it was chosen, and doesn't come from the customer's terms. */
  dueDate?: string
  deliveryDate: string
  comment: string
  reference: string
  receiverEmail?: string
  currency: Pick<Currency, 'id'>
  /** Begun on the home screen: the order then opens without the tab bar. */
  fromQuickActions?: boolean
}

type OrderLinesOf = { orderLines: OrderLine[]; amount?: number; orderId: number }
type AttachmentsOf = { attachments: OrderDocument[]; orderId: number }
/** Lines of the order at a place in the list. */
type RemovedLines = { orderLines: OrderLine[]; index: number }

export type InvoiceWish = {
  order: Order
  invoiceSendMethod: InvoiceSendMethod
  /** The receiver's address as it stands in the form. */
  email: string
  /** The method is new for the customer, and has to be saved first. */
  updateSendMethod: boolean
  /** Other terms than the order's, which the service counts from today. */
  terms?: PaymentTerms
}

/**
 * Everything that can be asked of the invoicing. A done action without a payload reports a failure,
 * unless the action never has one.
 */
export const InvoiceActions = {
  requestInvoiceList: createAction(types.REQUEST_INVOICE_LIST),
  requestInvoiceListDone: createAction<Invoice[] | undefined>(types.REQUEST_INVOICE_LIST_DONE),
  requestInvoice: createAction<number>(types.REQUEST_INVOICE_ITEM),
  requestInvoiceDone: createAction<Invoice | undefined>(types.REQUEST_INVOICE_ITEM_DONE),

  requestOrderList: createAction(types.REQUEST_ORDER_LIST),
  requestOrderListDone: createAction<Order[] | undefined>(types.REQUEST_ORDER_LIST_DONE),
  requestOrder: createAction<number>(types.REQUEST_ORDER_ITEM),
  requestOrderDone: createAction<Order | undefined>(types.REQUEST_ORDER_ITEM_DONE),
  /** No form works on the order any more; the next one begins with what the service says then. */
  closeOrder: createAction<number>(types.CLOSE_ORDER),
  requestOrderCreate: createAction<NewOrder>(types.REQUEST_ORDER_CREATE),
  requestOrderCreateDone: createAction(types.REQUEST_ORDER_CREATE_DONE),
  requestOrderDelete: createAction<number>(types.REQUEST_DELETE_ORDER_ITEM),
  requestOrderDeleteDone: createAction<number | undefined>(types.REQUEST_DELETE_ORDER_ITEM_DONE),
  requestOrderListDelete: createAction<number[]>(types.REQUEST_DELETE_ORDER_LIST),
  requestOrderListDeleteDone: createAction<number[]>(types.REQUEST_DELETE_ORDER_LIST_DONE),
  requestOrderLineListDelete: createAction<RemovedLines>(types.REQUEST_DELETE_ORDER_LINE_LIST),
  requestOrderLineListDeleteDone: createAction<RemovedLines | undefined>(
    types.REQUEST_DELETE_ORDER_LINE_LIST_DONE,
  ),

  /** Its attachments are the new files alone, and new lines have negative ids. */
  requestOrderUpdate: createAction<Order>(types.REQUEST_ORDER_UPDATE),
  requestOrderUpdateDone: createAction(types.REQUEST_ORDER_UPDATE_DONE),
  requestOrderDetailsUpdate: createAction<Order>(types.REQUEST_ORDER_DETAILS_UPDATE),
  requestOrderDetailsUpdateDone: createAction<Order | undefined>(
    types.REQUEST_ORDER_DETAILS_UPDATE_DONE,
  ),
  requestOrderLineListUpdate: createAction<OrderLinesOf>(types.REQUEST_ORDER_LINE_LIST_UPDATE),
  requestOrderLineListUpdateDone: createAction<Required<OrderLinesOf> | undefined>(
    types.REQUEST_ORDER_LINE_LIST_UPDATE_DONE,
  ),
  requestOrderAttachmentListUpdate: createAction<AttachmentsOf>(
    types.REQUEST_ORDER_ATTACHMENT_LIST_UPDATE,
  ),
  requestOrderAttachmentListUpdateDone: createAction<AttachmentsOf | undefined>(
    types.REQUEST_ORDER_ATTACHMENT_LIST_UPDATE_DONE,
  ),

  requestInvoiceOrder: createAction<InvoiceWish>(types.REQUEST_INVOICE_ORDER),
  requestInvoiceOrderDone: createAction<{ orderId: number; invoice: Invoice } | undefined>(
    types.REQUEST_INVOICE_ORDER_DONE,
  ),
  requestInvoiceSendType: createAction(
    types.REQUEST_INVOICE_SEND_TYPE,
    (customerId: number, isCreditNote: boolean) => ({ payload: { customerId, isCreditNote } }),
  ),
  requestInvoiceSendTypeDone: createAction<InvoiceSendTypeInfo | undefined>(
    types.REQUEST_INVOICE_SEND_TYPE_DONE,
  ),
  requestInvoiceSettings: createAction(types.REQUEST_INVOICE_SETTINGS),
  requestInvoiceSettingsDone: createAction<InvoiceSettings>(types.REQUEST_INVOICE_SETTINGS_DONE),

  requestVatTypeList: createAction(types.REQUEST_VAT_TYPE_LIST),
  requestVatTypeListDone: createAction<VatType[] | undefined>(types.REQUEST_VAT_TYPE_LIST_DONE),
  clearVatTypeList: createAction(types.CLEAR_VAT_TYPE_LIST),

  requestCustomerCreate: createAction<NewCustomer>(types.REQUEST_CUSTOMER_CREATE),
  requestCustomerCreateDone: createAction<Customer | undefined>(types.REQUEST_CUSTOMER_CREATE_DONE),
  clearCustomerList: createAction(types.CLEAR_CUSTOMER_LIST),
  requestSavePhoneNumber: createAction(
    types.REQUEST_SAVE_PHONE_NUMBER,
    (customerId: number, phoneNumber: string, orderId: number, isCreditNote: boolean) => ({
      payload: { customerId, phoneNumber, orderId, isCreditNote },
    }),
  ),
  requestSavePhoneNumberDone: createAction(types.REQUEST_SAVE_PHONE_NUMBER_DONE),

  /** Which of the two lists the home screen opens: the orders with true. */
  setDefaultView: createAction<boolean>(types.SET_DEFAULT_INVOICE_VIEW),
  setDefaultPrivateCustomer: createAction<boolean>(types.SET_DEFAULT_PRIVATE_CUSTOMER),
}

import { TEXT, type TextEntry } from '@/i18n/texts'
import type { InvoiceSendMethod } from '../store/records'

const TEXTS: Record<InvoiceSendMethod, TextEntry> = {
  EMAIL: TEXT.SEND_METHOD_EMAIL,
  EHF: TEXT.SEND_METHOD_EHF,
  EFAKTURA: TEXT.SEND_METHOD_EFAKTURA,
  VIPPS: TEXT.SEND_METHOD_VIPPS,
  PAPER: TEXT.SEND_METHOD_PAPER,
  MANUAL: TEXT.SEND_METHOD_MANUAL,
}

/** How invoices travel, in words. The service may know more ways than the app. */
export const mapSendMethodToText = (method?: string): TextEntry =>
  TEXTS[method as InvoiceSendMethod] ?? TEXT.SEND_METHOD_EMAIL

import type { InvoiceSendMethod } from '../store/records'
import { canSend, notesOn, offeredMethods, type Receiver, usualMethod } from './sendRules'

const receiver = (part: Partial<Receiver>): Receiver => ({
  isPrivateCustomer: false,
  singleCustomerInvoice: false,
  invoiceSendMethod: 'EMAIL',
  hasPhoneNumber: true,
  invoiceSendType: {},
  companyInvoiceSendTypes: ['EHF', 'EFAKTURA', 'VIPPS'],
  ...part,
})
const person = { isPrivateCustomer: true }
const eFaktura = { ...person, invoiceSendType: { canReceiveEFaktura: true } }
const ehf = { invoiceSendType: { canReceiveEHF: true } }

test.each<[string, Partial<Receiver>, InvoiceSendMethod[], InvoiceSendMethod, boolean]>([
  ['a business', {}, ['EHF', 'EMAIL', 'MANUAL'], 'EMAIL', true],
  ['one in the EHF registry', ehf, ['EHF', 'EMAIL', 'MANUAL'], 'EHF', true],
  [
    'one whose orders are collected',
    { ...ehf, singleCustomerInvoice: true },
    ['EHF', 'EMAIL', 'MANUAL'],
    'EMAIL',
    true,
  ],
  [
    'one whose company sends no EHF',
    { ...ehf, companyInvoiceSendTypes: [] },
    ['EMAIL', 'MANUAL'],
    'EMAIL',
    true,
  ],
  ['a person with eFaktura', eFaktura, ['EFAKTURA', 'EMAIL', 'MANUAL'], 'EFAKTURA', true],
  [
    'one whose company sends it through Vipps',
    { ...eFaktura, companyInvoiceSendTypes: ['VIPPS'] },
    ['VIPPS', 'EMAIL', 'MANUAL'],
    'VIPPS',
    true,
  ],
  ['one on paper', { invoiceSendMethod: 'PAPER' }, ['EHF', 'EMAIL', 'MANUAL'], 'PAPER', true],
  ['one by hand', { invoiceSendMethod: 'MANUAL' }, ['EHF', 'EMAIL', 'MANUAL'], 'MANUAL', false],
  // What it was once is no longer possible.
  [
    'a business that left the registry',
    { invoiceSendMethod: 'EHF' },
    ['EHF', 'EMAIL', 'MANUAL'],
    'EHF',
    false,
  ],
])('%s', (_, part, offered, usual, isPossible) => {
  const to = receiver(part)
  expect(offeredMethods(to)).toEqual(offered)
  expect(usualMethod(to)).toBe(usual)
  expect(canSend(usual, 'post@fjord.test', to)).toBe(isPossible)
})

test.each<[InvoiceSendMethod, Partial<Receiver>, unknown]>([
  ['EMAIL', { ...ehf, singleCustomerInvoice: true }, []],
  ['EMAIL', ehf, [{ text: 'CUSTOMER_WANTS_TO_RECEIVE_EHF' }]],
  ['EHF', {}, [{ text: 'CANNOT_RECEIVE_EHF', isWarning: true }]],
  ['EHF', { ...ehf, singleCustomerInvoice: true }, [{ text: 'CANNOT_SEND_EHF', isWarning: true }]],
  ['EFAKTURA', { ...person, hasPhoneNumber: false }, 'phone'],
  ['EFAKTURA', person, [{ text: 'CANNOT_RECEIVE_FAKTURA', isWarning: true }]],
  ['EFAKTURA', eFaktura, [{ text: 'CHANGED_SEND_METHOD_EFAKTURA' }]],
  ['EFAKTURA', { ...eFaktura, invoiceSendMethod: 'EFAKTURA' }, []],
])('%s to %p is explained', (method, part, notes) => {
  expect(notesOn(method, receiver(part))).toEqual(notes)
})

test('an e-mail needs an address', () => {
  expect(canSend('EMAIL', '', receiver({}))).toBe(false)
})

import { type CustomerForm, EMPTY_FORM, isComplete, toCustomer } from './newCustomer'

const business = { isPrivate: false, isNameOnly: false }
const person = { isPrivate: true, isNameOnly: false }
const nameOnly = { isPrivate: false, isNameOnly: true }

test.each<[Partial<CustomerForm>, typeof business, boolean]>([
  [{}, nameOnly, true],
  [{ name: '' }, nameOnly, false],
  [{}, business, false],
  [{ invoiceEmail: 'post@ny.test' }, business, true],
  [{ invoiceSendMethod: 'EHF', postalCode: '5003', city: 'Bergen' }, business, false],
  [{ invoiceSendMethod: 'EHF', postalCode: '5003', city: 'Bergen' }, person, true],
  // The address for invoices is not the one by which a bank knows the customer.
  [{ invoiceSendMethod: 'EFAKTURA', invoiceEmail: 'post@ny.test' }, person, false],
  [{ invoiceSendMethod: 'EFAKTURA', email: 'post@ny.test' }, person, true],
  [{ invoiceSendMethod: 'VIPPS', email: 'post@ny.test' }, person, false],
  [{ invoiceSendMethod: 'MANUAL' }, business, true],
])('whether %p is enough of %p', (part, kind, isEnough) => {
  expect(isComplete({ ...EMPTY_FORM, name: 'Ny AS', ...part }, kind)).toBe(isEnough)
})

test('who is only named gets no terms and no way of sending', () => {
  const form = { ...EMPTY_FORM, name: 'Ny AS', city: 'Bergen' }
  expect(toCustomer(form, nameOnly)).not.toHaveProperty('invoiceSendMethod')
  expect(toCustomer(form, nameOnly)).not.toHaveProperty('invoicesDueIn')
  expect(toCustomer(form, business)).toMatchObject({
    invoicesDueIn: 14,
    physicalAddress: { city: 'Bergen' },
  })
  expect(toCustomer(form, person)).not.toHaveProperty('physicalAddress')
})

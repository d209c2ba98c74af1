/*
 * Holds the customers, answers the requests that search, create and change them, and works out
 * when an invoice falls due. The members in `terms` are spread into the customer table and read
 * again by `dueDate`, which needs just those two and so takes an order as well. A new customer's
 * organization number is compared with those already there before the row is made. The demo rows
 * go through one helper whose defaults each special customer can override.
 */
import { exists } from '../kernel/failure.ts'
import { flag, inner, number, optional, reference, text, word } from '../kernel/members.ts'
import { get, post, put } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import type { Row } from '../kernel/table.ts'
import { addDays, addMonths } from '../kernel/time.ts'
import { NORWAY, address } from './address.ts'
import { FJELLVIK, NORDVIK } from './company.ts'
import { NOK } from './currency.ts'

/** When an invoice is due: so many days or months later, or on a day of the same month. */
export const terms = {
  invoicesDueIn: number(14),
  invoicesDueInType: word('DAYS', 'MONTHS', 'RECURRING_DAY_OF_MONTH'),
}

export const customers = table(
  'customer',
  {
    name: text(),
    organizationNumber: optional(text()),
    isPrivateIndividual: flag(),
    email: text(),
    phoneNumber: text(),
    phoneNumberMobile: text(),
    invoiceEmail: optional(text()),
    invoiceSendMethod: word('EMAIL', 'EHF', 'EFAKTURA', 'VIPPS', 'PAPER', 'MANUAL'),
    ...terms,
    currency: reference('currency'),
    singleCustomerInvoice: flag(),
    postalAddress: optional(address),
    physicalAddress: optional(address),
    accountManager: reference('employee'),
    isInEhfRegister: inner(flag()),
    wantsEFaktura: inner(flag()),
  },
  { firstId: 4001 },
)

export type Customer = Row<typeof customers.members>

/**
 * From January 31, 14 days gives February 14, 1 month gives February 28, and 20 as a day of the
 * month gives January 20.
 */
export function dueDate(
  from: string,
  { invoicesDueIn, invoicesDueInType }: Pick<Customer, keyof typeof terms>,
) {
  if (invoicesDueInType === 'DAYS') return addDays(from, invoicesDueIn)
  if (invoicesDueInType === 'MONTHS') return addMonths(from, invoicesDueIn)
  // Day 1 is the first of the month itself, hence the minus one: 20 is the first plus 19 days.
  return addDays(`${from.slice(0, 7)}-01`, invoicesDueIn - 1)
}

get('customer/query', call => {
  // Both sides are put in lower case, so the search ignores case, and a match anywhere in the name
  // counts.
  const wanted = (call.query.text('query') ?? '').toLowerCase()
  return call.all(customers).filter(({ name }) => name.toLowerCase().includes(wanted))
})

post('customer', call => {
  // Read before the row is created, for afterwards the new customer would match itself. Customers
  // without a number skip the check, so there can be several of them.
  const number = text().read(call.body.organizationNumber, 'organizationNumber')
  if (number && call.all(customers).some(other => other.organizationNumber === number)) {
    throw exists('Det finnes allerede en kunde med dette organisasjonsnummeret.')
  }
  const customer = call.create(customers)
  customer.currency ||= NOK
  return customer
})

put('customer/{id}', call => call.change(customers, call.find(customers)))

get('customer/invoiceSendType/query', call => {
  const customer = call.find(customers, call.query.number('customerId'))
  // EFaktura takes a private individual who wants it and has at least one phone number. Customer
  // 4005 lacks just the number.
  const { isPrivateIndividual, wantsEFaktura, phoneNumber, phoneNumberMobile } = customer
  return {
    canReceiveEHF: customer.isInEhfRegister,
    canReceiveEFaktura:
      isPrivateIndividual && wantsEFaktura && Boolean(phoneNumber || phoneNumberMobile),
  }
})

const PLACES = [
  ['5003', 'Bergen'],
  ['4006', 'Stavanger'],
  ['7011', 'Trondheim'],
  ['0152', 'Oslo'],
  ['6900', 'Florø'],
] as const

const placeOf = (id: number) => {
  // Customer 4001 gives 4001 % 5 = 1, which is Stavanger, and house number 4001 % 100 + 1 = 2. The
  // fallback is there for the type, as the remainder of a positive id stays within the list.
  const [postalCode, city] = PLACES[id % PLACES.length] ?? PLACES[0]
  const addressLine1 = `Strandgaten ${(id % 100) + 1}`
  return { addressLine1, addressLine2: '', postalCode, city, country: NORWAY }
}

// The customers after the ones with a part to play, one of each kind.
const FAMILIES = [
  'Solvik',
  'Nygård',
  'Haugen',
  'Lervåg',
  'Tveit',
  'Rognan',
  'Eikeland',
  'Myklebust',
]
const TRADES = ['Eiendom AS', 'Bygg og Anleggsentreprenør AS', 'Transport AS', 'Borettslag']

demoData(() => {
  // `special` is spread last, so what a call names wins over the defaults, even the undefined
  // `invoiceEmail` of 4009.
  const add = (id: number, name: string, { company = FJELLVIK, ...special }: Partial<Customer>) => {
    // Uses the first word of the name, in lower case and with æ and å turned into a, so Nygård
    // becomes nygard.
    const email = `post@${name.split(' ')[0]?.toLowerCase().replace(/[æå]/g, 'a')}.test`
    const isPrivateIndividual = special.isPrivateIndividual ?? false
    const place = placeOf(id)
    customers.add({
      id,
      company,
      name,
      email,
      invoiceEmail: email,
      currency: NOK,
      accountManager: company === FJELLVIK ? 101 : 205,
      postalAddress: place,
      ...(!isPrivateIndividual && {
        organizationNumber: String(910000000 + id),
        physicalAddress: place,
        phoneNumber: `+47550${id}0`,
      }),
      ...special,
    })
  }
  const person = { isPrivateIndividual: true, wantsEFaktura: true }
  add(4001, 'Fjord AS', { phoneNumberMobile: '+4712345678' })
  add(4002, 'Berg AS', { isInEhfRegister: true })
  add(4003, 'Sund Eiendom AS', { isInEhfRegister: true, singleCustomerInvoice: true })
  add(4004, 'Anna Lund', { ...person, phoneNumberMobile: '+4790004004' })
  add(4005, 'Erik Moe', person)
  add(4006, 'Hansen Rør AS', { invoicesDueIn: 0 })
  add(4007, 'Nordsee Handel GmbH', { currency: 5, invoicesDueIn: 1, invoicesDueInType: 'MONTHS' })
  add(4008, 'Bakken Borettslag', {
    invoiceSendMethod: 'PAPER',
    invoicesDueIn: 20,
    invoicesDueInType: 'RECURRING_DAY_OF_MONTH',
  })
  add(4009, 'Vestby Regnskap AS', { invoiceEmail: undefined })
  // The trade changes after every eight families: index 0 to 7 take the first one and index 30 the
  // fourth. Four trades are enough for 32 rows, so 31 never run past the list.
  for (let index = 0; index < 31; index++) {
    const family = FAMILIES[index % FAMILIES.length] ?? ''
    add(4010 + index, `${family} ${TRADES[Math.floor(index / FAMILIES.length)]}`, {})
  }
  add(4901, 'Liv Strand', { ...person, company: NORDVIK, phoneNumberMobile: '+4790004901' })
})

/*
 * Keeps the products and offers two searches, one over all of them and one over the catalogue of a
 * single wholesaler. Both go through found, which matches the text and the inactive flag, and
 * differ only in the test on the supplier that they pass in. The demo data builds a small range of
 * the company's own and two wholesale catalogues, with names and numbers worked out from an index.
 */
import type { Call } from '../kernel/call.ts'
import { flag, inner, number, optional, record, reference, text } from '../kernel/members.ts'
import { get } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import type { Row } from '../kernel/table.ts'
import { FJELLVIK } from './company.ts'
import { NOK } from './currency.ts'
import { suppliers } from './supplier.ts'
import { HIGH_RATE } from './vatType.ts'

export const products = table(
  'product',
  {
    name: text(),
    number: optional(text()),
    /** Its number in the electrical trade, and in the plumbing trade. */
    elNumber: optional(text()),
    nrfNumber: optional(text()),
    productUnit: record({ nameShort: text() }),
    currency: reference('currency'),
    isInactive: flag(),
    price: inner(number()),
    cost: inner(number()),
    vatType: inner(reference('vatType')),
    /** The wholesaler from whose catalogue it comes; none for the company's own. */
    supplier: inner(reference('supplier')),
  },
  { firstId: 5001 },
)

export type Product = Row<typeof products.members>

/** Products with the query's text in the name or one of the numbers. */
function found(call: Call, isWanted: (product: Product) => boolean) {
  // Without a text this is '', which every name contains, so all products pass this part. Numbers
  // that are missing are skipped by the ?. below.
  const wanted = (call.query.text('query') ?? call.query.text('name') ?? '').toLowerCase()
  return call
    .all(products)
    .filter(
      product =>
        isWanted(product) &&
        call.query.fits(product, 'isInactive') &&
        [product.name, product.number, product.elNumber, product.nrfNumber].some(part =>
          part?.toLowerCase().includes(wanted),
        ),
    )
}

get('product/query', call => {
  const isSupplierProduct = call.query.flag('isSupplierProduct')
  return found(
    call,
    ({ supplier }) => isSupplierProduct === undefined || supplier > 0 === isSupplierProduct,
  )
})

get('product/external/query', call => {
  const number = call.query.text('organizationNumber')
  // An unknown organization number leaves this undefined; the ?. below then compares with
  // undefined instead of failing.
  const wholesaler = call.all(suppliers).find(each => each.organizationNumber === number)
  return found(call, ({ supplier }) => supplier === wholesaler?.id)
})

const OWN = [
  'Planke',
  'Gipsplate',
  'Mineralull til yttervegg og tak',
  'Takstein',
  'Vindu',
  'Dør',
  'Listverk',
  'Maling',
]
const SIZES = ['liten', 'middels', 'stor', 'ekstra stor', 'ute', 'inne']
const ELECTRIC = ['Stikkontakt', 'Bryter', 'Sikring', 'Lampett', 'Koblingsboks', 'Kabelkanal']
const PLUMBING = ['Kuleventil', 'Vannlås', 'Blandebatteri', 'Kobberrør', 'Sluk', 'Pakning']
const COLOURS = ['hvit', 'grå']

/**
 * Runs through all names in one size before taking the next: index 9 of the eight own names gives
 * 'Gipsplate middels'. Names repeat after names times sizes, 48 here and 36 for the wholesale
 * lists.
 */
const nameFrom = (names: string[], index: number) =>
  `${names[index % names.length]} ${SIZES[Math.floor(index / names.length) % SIZES.length]}`

demoData(() => {
  const add = (id: number, name: string, special: Partial<Product>) => {
    // A given price is taken first so that the cost follows it: 500 gives 300. Otherwise the id
    // decides: 5002 leaves 2, so the price is 45 + 2 * 15 = 75 and the cost 45.
    const price = special.price ?? 45 + (id % 40) * 15
    products.add({
      id,
      company: FJELLVIK,
      name,
      price,
      cost: Math.round(price * 0.6),
      currency: NOK,
      vatType: HIGH_RATE,
      productUnit: { nameShort: 'stk' },
      ...special,
    })
  }
  add(5001, 'Skrue', { number: 'P-1', price: 500 })
  add(5002, 'Kabel', { elNumber: '1000001', productUnit: { nameShort: 'm' } })
  add(5003, 'Rørbend', { nrfNumber: '2000001' })
  add(5004, 'Panelovn', { number: 'P-4', isInactive: true })
  // Takes the ids 5005 to 5045, which stay below the first wholesale id, 5101.
  for (let index = 0; index < 41; index++) {
    // One is known by the number that stands under its bars.
    const number = index === 3 ? '7041234567894' : `P-${index + 5}`
    add(5005 + index, nameFrom(OWN, index), { number })
  }
  for (let index = 0; index < 60; index++) {
    // The colour changes at index 36, just where the names begin to repeat, and so keeps them
    // apart. Two colours reach as far as index 71.
    const colour = COLOURS[Math.floor(index / 36)]
    const name = `${nameFrom(ELECTRIC, index)}, ${colour}, innfelt, IP44, pakke med ti`
    add(5101 + index, name, { supplier: 6001, elNumber: String(1400001 + index) })
  }
  for (let index = 0; index < 60; index++) {
    const name = `${nameFrom(PLUMBING, index)}, ${COLOURS[Math.floor(index / 36)]}`
    // The trade number is stored as text, since the search looks for parts of it.
    add(5201 + index, name, { supplier: 6002, nrfNumber: String(2400001 + index) })
  }
})

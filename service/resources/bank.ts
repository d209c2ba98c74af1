/*
 * Lists the connected bank accounts of a company, filtered by `isActive` on request. The demo
 * accounts cover a full balance, a partly known one and none at all.
 */
import { flag, number, optional, record, reference, text } from '../kernel/members.ts'
import { get } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import { addDays, today } from '../kernel/time.ts'
import { FJELLVIK } from './company.ts'
import { NOK } from './currency.ts'

/** A bank account that the company has connected. Its dates come in two forms. */
const agreements = table('bankAgreement', {
  description: text(),
  currency: reference('currency'),
  isActive: flag(true),
  balance: optional(
    record({
      bookedAmount: optional(number()),
      bookedDate: optional(text()),
      availableAmount: optional(number()),
      availableDate: optional(text()),
    }),
  ),
})

get('bank/agreements', call =>
  call.all(agreements).filter(agreement => call.query.fits(agreement, 'isActive')),
)

demoData(() => {
  const company = FJELLVIK
  // A day such as 2026-03-11 is taken apart here so that it can be put together day first, as
  // 11-03-2026, below.
  const [year, month, day] = today().split('-')
  // `values` is spread last and so wins over the defaults; Valutakonto replaces NOK with currency
  // 5 this way.
  const add = (id: number, description: string, values: Parameters<typeof agreements.add>[0]) =>
    agreements.add({ id, company, description, currency: NOK, ...values })
  // Each balance starts from these undefined values and overrides the ones it knows.
  const balance = { bookedDate: undefined, availableAmount: undefined, availableDate: undefined }
  add(3, 'Driftskonto', {
    balance: {
      ...balance,
      bookedAmount: 1400,
      availableAmount: 1500,
      availableDate: `${day}-${month}-${year} 08:05:00`,
    },
  })
  add(13, 'Skattetrekkskonto', {
    balance: { ...balance, bookedAmount: 86250, bookedDate: addDays(today(), -1) },
  })
  add(14, 'Valutakonto', { currency: 5 })
  add(15, 'Gammel konto', { isActive: false })
})

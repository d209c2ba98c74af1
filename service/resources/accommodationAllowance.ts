/*
 * Keeps the nights in a travel report that are paid at a fixed rate, and ties them to that report.
 * One formula serves both the row's worked-out `amount` and the figure handed to `reportsHave`, so
 * the two cannot drift apart.
 */
import { asPosted, number, optional, parent, record, text } from '../kernel/members.ts'
import { round } from '../kernel/round.ts'
import { del } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import type { Row } from '../kernel/table.ts'
import { FJELLVIK } from './company.ts'
import { openLine, reportsHave } from './travelExpense.ts'

/** Nights that are paid at a fixed rate instead of a bill. */
const accommodations = table('accommodation', {
  travelExpense: parent('report'),
  count: number(),
  rate: number(),
  rateType: asPosted(),
  rateCategory: optional(record({ id: number(), name: text() })),
  zone: text(),
  location: text(),
  address: text(),
})

type Accommodation = Row<typeof accommodations.members>

/**
 * The demo nights, 2 at a rate of 500, hand 1000 to `round`.
 */
const amountOf = ({ count, rate }: Accommodation) => round(count * rate)

accommodations.workOut({ amount: amountOf })

reportsHave('accommodationAllowances', accommodations, amountOf)

// The row is found first and then goes through `openLine`; what comes back from there is what gets
// removed.
del('travelExpense/accommodationAllowance/{id}', call =>
  accommodations.remove(openLine(call, call.find(accommodations))),
)

demoData(() => {
  const sleep = (travelExpense: number, zone: string, location: string, address: string) =>
    accommodations.add({
      company: FJELLVIK,
      travelExpense,
      count: 2,
      rate: 500,
      rateType: { id: 31, zone },
      rateCategory: { id: 31, name: 'Ulegitimert nattillegg' },
      zone,
      location,
      address,
    })
  sleep(9004, 'DE', 'Hamburg', 'Reeperbahn 10')
  sleep(9013, 'NO', 'Stavanger', 'Klubbgata 3')
})

/*
 * Lists and receives files for projects, orders and the reception. One path serves both projects
 * and orders: `owner` finds out which of them the id belongs to, and its result is either the
 * filter for a listing or what the new documents are stored with. Whatever is sent goes through
 * `keep`, which adds the caller's company.
 */
import type { Call } from '../kernel/call.ts'
import { pdf } from '../kernel/pdf.ts'
import { png } from '../kernel/png.ts'
import { get, post } from '../kernel/routes.ts'
import { demoData } from '../kernel/table.ts'
import { addDays, today } from '../kernel/time.ts'
import { FJELLVIK } from './company.ts'
import { documents, keepFile } from './document.ts'
import type { Document } from './document.ts'
import { orders } from './order.ts'
import { projectWith } from './project.ts'

/** The id is a project's or an order's. */
function owner(call: Call): Partial<Document> {
  // Orders are tried first, and an id that no order has is taken for a project's.
  if (orders.get(call.id)) return { order: call.find(orders).id }
  return { project: projectWith(call, 'accessAttachments').id }
}

/** Keeps what was sent; a single file is answered as a record. */
function keep(call: Call, where: Partial<Document>) {
  const kept = call.files.map(file => keepFile(file, { company: call.company.id, ...where }))
  return kept.length === 1 ? kept[0] : kept
}

get('documentArchive/project/{id}', call => {
  // `owner` sets one of the two, and the undefined one decides which comparison is used.
  const { order, project } = owner(call)
  return documents.filter(each => (order ? each.order === order : each.project === project))
})

post('documentArchive/project/{id}', call => keep(call, owner(call)))

post('documentArchive/reception', call => keep(call, { isInReception: true }))
post('ledger/voucher/importDocument', call => keep(call, { isInReception: true }))

demoData(() => {
  // The `archiveDate` given here replaces the one of today that `keepFile` sets.
  const add = (daysAgo: number, name: string, type: string, bytes: Buffer) =>
    keepFile(
      { name, type, bytes },
      { company: FJELLVIK, project: 2001, archiveDate: addDays(today(), -daysAgo) },
    )
  const drawing = pdf({
    heading: 'Plantegning',
    lines: ['Nybygg, Fjellveien 12', ['1. etasje, m²', 96], ['2. etasje, m²', 84]],
  })
  add(60, 'plantegning.pdf', 'application/pdf', drawing)
  add(31, 'grunnmur.png', 'image/png', png(31))
  add(8, 'reisverk.png', 'image/png', png(8))
  add(5, 'mengder.csv', 'text/csv', Buffer.from('Vare;Antall\nPlanke;240\nGipsplate;88\n'))
})

/*
 * Keeps the suppliers in a table, lists them with optional filters on two flags, and fills in ten
 * demo rows for one company.
 */
import { flag, text } from '../kernel/members.ts'
import { get } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import { FJELLVIK } from './company.ts'

export const suppliers = table(
  'supplier',
  { name: text(), organizationNumber: text(), isWholesaler: flag(), isInactive: flag() },
  { firstId: 6001 },
)

get('supplier', call =>
  call.all(suppliers).filter(supplier => call.query.fits(supplier, 'isWholesaler', 'isInactive')),
)

const NAMES = [
  'Elgrossisten Nord AS',
  'Rørgrossisten Vest AS',
  'Nordlys Trelast AS',
  'Vestkyst Betong AS',
  'Maskinutleie Sogn AS',
  'Fjordkraft Energi AS',
  'Kontorhuset AS',
  'Mobilnett Norge AS',
  'Byggvask Bergen AS',
  'Stål og Stillas Entreprenørutleie Vestlandet AS',
]

demoData(() => {
  for (const [index, name] of NAMES.entries()) {
    // Ids run from 6001 to 6010, in step with firstId. The demo invoices refer to them by number,
    // so a new name belongs at the end.
    suppliers.add({
      id: 6001 + index,
      company: FJELLVIK,
      name,
      organizationNumber: String(900000001 + index),
      isWholesaler: index < 2,
    })
  }
})

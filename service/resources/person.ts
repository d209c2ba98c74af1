/*
 * Holds the people who can sign on, apart from the employees they act as, and finds them by email.
 * A person's accounts are employee ids, possibly in several companies and possibly none.
 */
import { inner, list, number, reference, text } from '../kernel/members.ts'
import { demoData, table } from '../kernel/table.ts'
import type { Row } from '../kernel/table.ts'
import { emailOf } from './employee.ts'

/** Who signs on. One person may be an employee of several companies. */
export const people = table('person', {
  email: text(),
  firstName: text(),
  lastName: text(),
  /** Employees, in the order in which they are offered. */
  accounts: list(number()),
  defaultAccount: reference('employee'),
  /** What he shows of the app, for the list of the sign-on page. */
  about: inner(text()),
})

export type Person = Row<typeof people.members>

/**
 * Only the email typed in is trimmed and put in lower case, so stored emails must be in lower case
 * already to be found.
 */
export const personCalled = (email: string | undefined) =>
  people.find(person => person.email === email?.trim().toLowerCase())

/**
 * A default account of 0 means that none is chosen, both for a person without accounts and for one
 * who has several.
 */
const DEMO: [name: string, accounts: number[], defaultAccount: number, about: string][] = [
  ['Kari Nordmann', [101], 101, 'Har tilgang til alt'],
  ['Ola Hansen', [102], 102, 'Vanlig ansatt: timer, reiser og lønn'],
  ['Per Lie', [103], 103, 'Ser bare lønnsslipper'],
  ['Liv Berg', [104], 104, 'Har bare lesetilgang'],
  ['Ingrid Solberg', [105, 205, 305], 105, 'Ansatt i tre selskaper'],
  ['Nils Moen', [106], 106, 'Sender bare inn bilag'],
  ['Eva Strand', [107], 107, 'Bilag og selskapets resultater'],
  ['Jonas Eide', [108], 108, 'Bank og godkjenning'],
  ['Mona Haug', [109], 109, 'Fører bare timer'],
  ['Geir Aas', [110], 110, 'Har ingen tilganger'],
  ['Siri Holm', [111], 111, 'Kontaktperson'],
  ['Tor Dahl', [], 0, 'Har ingen konto i Ledgora'],
  ['Hanne Vik', [312], 312, 'Selskapet er sperret'],
  ['Rolf Sunde', [313, 213], 0, 'To selskaper, det første sperret'],
]

demoData(() => {
  for (const [name, accounts, defaultAccount, about] of DEMO) {
    // Only the first two words of a name are kept. The email is made from the first name alone, so
    // first names here must differ.
    const [firstName = '', lastName = ''] = name.split(' ')
    people.add({ email: emailOf(firstName), firstName, lastName, accounts, defaultAccount, about })
  }
})

import { noAccess } from '../kernel/failure.ts'
import { flag, number, word } from '../kernel/members.ts'
import { get, put } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import { FJELLVIK, NORDVIK } from './company.ts'
import type { Employee } from './employee.ts'

export const preferences = table(
  'preferences',
  {
    employeeId: number(),
    language: word('NO', 'EN'),
    filterOnProjectParticipant: flag(),
  },
  { onePer: ['employeeId'] },
)

/** Everyone has some, from the first time they are asked for. */
export const preferencesOf = ({ id: employeeId, company }: Employee) =>
  preferences.find(each => each.employeeId === employeeId) ??
  preferences.add({ company, employeeId })

demoData(() => {
  preferences.add({ company: FJELLVIK, employeeId: 101, language: 'EN' })
  preferences.add({ company: FJELLVIK, employeeId: 105, language: 'EN' })
  preferences.add({ company: NORDVIK, employeeId: 205, language: 'EN' })
})

get('employee/preferences/>loggedInEmployeePreferences', ({ me }) => preferencesOf(me))

put('employee/preferences/{id}', call => {
  const changed = call.find(preferences)
  if (changed.employeeId !== call.me.id) throw noAccess()
  return call.change(preferences, changed)
})

/*
 * Keeps one set of preferences per employee, with language and project filter, and lets the
 * employee read and change it. Reading goes through preferencesOf, which creates a missing row, so
 * a read may also write.
 */
import { noAccess } from '../kernel/failure.ts'
import { flag, number, word } from '../kernel/members.ts'
import { get, put } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import { employees } from './employee.ts'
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

/** Whoever was added later gets his when they are first asked for. */
export const preferencesOf = ({ id: employeeId, company }: Employee) =>
  preferences.find(each => each.employeeId === employeeId) ??
  preferences.add({ company, employeeId })

/**
 * Employee ids; the others with system access get 'NO'.
 */
const ENGLISH = [101, 105, 205]

demoData(() => {
  for (const { id: employeeId, company } of employees.filter(each => each.hasSystemAccess)) {
    const language = ENGLISH.includes(employeeId) ? 'EN' : 'NO'
    preferences.add({ company, employeeId, language })
  }
})

get('employee/preferences/>loggedInEmployeePreferences', ({ me }) => preferencesOf(me))

put('employee/preferences/{id}', call => {
  const changed = call.find(preferences)
  // The id in the path is that of the preferences row, not of the employee, so the owner must be
  // checked before anything is changed.
  if (changed.employeeId !== call.me.id) throw noAccess()
  return call.change(preferences, changed)
})

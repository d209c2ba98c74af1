/*
 * Keeps the kinds of work that hours are written on and answers two lists of them. One list is cut
 * down to what fits a single project or work without one, the other is filtered by the query
 * alone.
 */
import { asPosted, flag, inner, number, text } from '../kernel/members.ts'
import { get } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import type { Row } from '../kernel/table.ts'
import { FJELLVIK, NORDVIK } from './company.ts'

export const activities = table(
  'activity',
  {
    name: text(),
    /** 1 is vacation. */
    type: number(),
    isInactive: flag(),
    /** The projects it can be used on: their ids, or "all"; none is for work without a project. */
    projects: inner(asPosted<'all' | number[]>()),
  },
  { firstId: 501 },
)

export type Activity = Row<typeof activities.members>

export const isVacation = ({ type }: Pick<Activity, 'type'>) => type === 1

/**
 * Project 0 means work without a project and fits an activity whose list is empty or absent; 'all'
 * has length 3, so it does not count as empty. For project 2002, activity 501 fits through 'all',
 * while 502 fails because its list leaves that id out.
 */
const isFor = ({ projects = [] }: Activity, project: number) =>
  project ? projects === 'all' || projects.includes(project) : projects.length === 0

get('activity/>forTimeSheet', call => {
  const project = call.query.number('projectId') ?? 0
  return call.all(activities).filter(activity => !activity.isInactive && isFor(activity, project))
})

get('activity/query', call =>
  call.all(activities).filter(activity => call.query.fits(activity, 'type', 'isInactive')),
)

demoData(() => {
  const company = FJELLVIK
  // Ids 2001 to 2128 without 2002, which leaves 127.
  const notOnKontor = Array.from({ length: 128 }, (_, index) => 2001 + index).filter(
    id => id !== 2002,
  )
  activities.add({ id: 501, company, name: 'Montering', projects: 'all' })
  activities.add({ id: 502, company, name: 'Grunnarbeid', projects: notOnKontor })
  activities.add({ id: 503, company, name: 'Befaring', projects: 'all' })
  activities.add({ id: 504, company, name: 'Prosjektledelse', projects: 'all' })
  activities.add({ id: 511, company, name: 'Administrasjon' })
  activities.add({ id: 512, company, name: 'Kurs' })
  activities.add({ id: 513, company, name: 'Ferie', type: 1 })
  activities.add({ id: 514, company, name: 'Dugnad', isInactive: true })
  activities.add({ id: 515, company, projects: [2001] })
  activities.add({ id: 591, company: NORDVIK, name: 'Kontorarbeid' })
})

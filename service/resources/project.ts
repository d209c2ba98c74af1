/*
 * Keeps the projects and answers requests to list, read, create and change them. The list routes
 * start from the rows that the call gives them and narrow these by the query, while the time sheet
 * has a stricter choice of its own. Access is set per part of a project and enforced by
 * `projectWith`, which takes the call and the name of the part. The demo data at the end uses
 * fixed ids and positions that other code, such as the tests, refers to.
 */
import type { Call } from '../kernel/call.ts'
import { noAccess } from '../kernel/failure.ts'
import {
  date,
  flag,
  inner,
  list,
  number,
  optional,
  record,
  reference,
  text,
  word,
} from '../kernel/members.ts'
import { nextAfter } from '../kernel/round.ts'
import { get, post, put } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import type { Row } from '../kernel/table.ts'
import { addDays, addMonths, today } from '../kernel/time.ts'
import { NORWAY, address } from './address.ts'
import { FJELLVIK, NORDVIK } from './company.ts'
import { NOK } from './currency.ts'
import { customers } from './customer.ts'
import { HIGH_RATE } from './vatType.ts'

/**
 * A row that is stored without an access ends up with WRITE, so only restricted projects have to
 * spell theirs out.
 */
const right = () => word('WRITE', 'READ', 'NONE')

/**
 * Participants are employee ids, and `access` holds one right for each part of a project. Neither
 * is in `TYPED`, so the routes below don't take them from a request.
 */
export const projects = table(
  'project',
  {
    name: text(),
    number: text(),
    description: text(),
    startDate: date(),
    endDate: optional(date()),
    isClosed: flag(),
    isOffer: flag(),
    isInternal: flag(),
    isFixedPrice: flag(),
    isReadyForInvoicing: flag(),
    projectManager: reference('employee'),
    customer: reference('customer'),
    department: reference('department'),
    currency: reference('currency'),
    vatType: reference('vatType'),
    deliveryAddress: optional(address),
    contact: optional(record({ phoneNumberMobile: text(), phoneNumberWork: text() })),
    discountPercentage: number(),
    markUpOrderLines: number(),
    useProductNetPrice: flag(),
    ignoreCompanyProductDiscountAgreement: flag(),
    participants: inner(list(number())),
    access: inner(
      record({
        accessAttachments: right(),
        accessOrderLines: right(),
        accessControlForms: right(),
        accessHours: right(),
      }),
    ),
  },
  { firstId: 2001 },
)

export type Project = Row<typeof projects.members>

/**
 * Both flags count, because an offer can be closed too, and an offer is not open even before that.
 */
const isOpen = (project: Project) => !project.isClosed && !project.isOffer

/** The name; open projects that share it are told apart by their numbers. */
export const displayName = (project: Project) => {
  // The project is in the table itself and counts as one, hence more than 1. The two demo projects
  // named Bad become "1908 Bad" and "1909 Bad"; once one of them is closed, both are plain "Bad"
  // again. The filter compares companies so that a namesake elsewhere has no effect.
  const isShared =
    isOpen(project) &&
    projects.filter(
      other => isOpen(other) && other.name === project.name && other.company === project.company,
    ).length > 1
  return isShared ? `${project.number} ${project.name}` : project.name
}

// Derived and not a member of the table, since a second open project of the same name changes the
// display name of the first one as well.
projects.workOut({ displayName })

/**
 * Dates are texts like "2026-03-11", which sort as dates do. Both ends belong to the period, and a
 * project without an end date goes on.
 */
const isUnderWay = ({ startDate, endDate }: Project, on: string) =>
  startDate <= on && (!endDate || on <= endDate)

/** Whether a search text occurs in the name, the number or the customer's name. */
function isFound(project: Project, wanted: string | undefined) {
  // A missing or empty search text finds everything. A project without a customer, such as one
  // with customer 0, is still searched by name and number.
  const text = wanted?.toLowerCase()
  return (
    !text ||
    [project.name, project.number, customers.get(project.customer)?.name].some(part =>
      part?.toLowerCase().includes(text),
    )
  )
}

/** The projects that a query asks for. Offers come only when asked for. */
function wantedProjects(call: Call) {
  const { query } = call
  // A query that doesn't mention offers means false, so a list holds either offers or projects and
  // never a mixture.
  const isOffer = query.flag('isOffer') ?? false
  const ids = query.ids('id')
  // Two names for the same filter; the first one wins when both are given. An id of 0 restricts
  // nothing.
  const participant = query.number('employeeInProjectId') ?? query.number('projectParticipantId')
  const on = query.date('date')
  return call
    .all(projects)
    .filter(
      project =>
        project.isOffer === isOffer &&
        query.fits(project, 'isClosed') &&
        (!ids.length || ids.includes(project.id)) &&
        (!participant || project.participants.includes(participant)) &&
        (!on || isUnderWay(project, on)) &&
        isFound(project, query.text('query')),
    )
}

get('project', wantedProjects)
get('project/query', wantedProjects)

/**
 * Hours can go to projects that are open and under way on the day, which is today unless the query
 * names another. Ids, participants and `isOffer` in the query play no part here.
 */
function projectsForHours(call: Call) {
  const on = call.query.date('date') ?? today()
  return call
    .all(projects)
    .filter(
      project =>
        isOpen(project) && isUnderWay(project, on) && isFound(project, call.query.text('query')),
    )
}

get('project/>forTimeSheet', projectsForHours)
get('project/queryForTimeSheet', projectsForHours)

get('project/{id}', call => call.find(projects))
get('project/access/{id}', call => call.find(projects).access)

/** The project, unless its `access` closes this part of it to the request. */
export function projectWith(call: Call, part: keyof Project['access'], id?: number) {
  const project = call.find(projects, id)
  const access = project.access[part]
  // NONE closes the part to every method, READ to all but GET. On project 2004, with READ, listing
  // order lines works and adding one is refused.
  if (access === 'NONE' || (access === 'READ' && call.method !== 'GET')) throw noAccess()
  return project
}

/** What the person who plans a project decides. */
const TYPED = [
  'name',
  'projectManager',
  'customer',
  'startDate',
  'endDate',
  'department',
  'description',
]

post('project', call => {
  // A number that isn't numeric counts as 0, as NaN would spoil the search for the highest.
  const number = nextAfter(call.all(projects).map(project => Number(project.number) || 0))
  // Number, participants, currency and VAT type are decided here, and only the members in `TYPED`
  // are taken from the request. Today stands before the spread so that a start date that was sent
  // replaces it.
  return call.create(
    projects,
    { number: String(number), participants: [call.me.id], currency: NOK, vatType: HIGH_RATE },
    { startDate: today(), ...call.only(...TYPED) },
  )
})

/**
 * Whoever has this entitlement may change projects that somebody else manages.
 */
const CREATE_PROJECTS = 45

put('project/{id}', call => {
  const project = call.find(projects)
  const { me, body } = call
  // True only if the body has this one key. With a name beside it the keys join to
  // "isReadyForInvoicing,name", and the weaker right to mark a project no longer suffices.
  const isAboutInvoicing = Object.keys(body).join() === 'isReadyForInvoicing'
  const mayChange =
    me.entitlements.includes(CREATE_PROJECTS) ||
    me.id === project.projectManager ||
    (isAboutInvoicing && me.flags.userIsAuthProjectMenu)
  if (!mayChange) throw noAccess()
  // The invoicing mark can be changed here but not given when a project is created.
  return call.change(projects, project, call.only(...TYPED, 'isReadyForInvoicing'))
})

/**
 * There are 13 works and 9 towns. As these lengths have no common factor, walking both lists with
 * one index gives 117 different pairs before any repeats. Other lengths could produce equal names,
 * which `displayName` would then number.
 */
const WORKS = [
  'Kjøkken',
  'Terrasse',
  'Tilbygg',
  'Nye balkonger og utskifting av rekkverk',
  'Loft',
  'Vinduer',
  'Kjeller',
  'Drenering',
  'Carport',
  'Trapp',
  'Gulv',
  'Naust',
  'Støttemur',
]
const TOWNS = [
  'Molde',
  'Bergen',
  'Stavanger',
  'Trondheim',
  'Bodø',
  'Hamar',
  'Larvik',
  'Arendal',
  'Førde',
]

/**
 * Starts over at the end of the list: index 13 gives the first work again. The list must not be
 * empty, since the cast would hide the undefined.
 */
const pick = <T>(items: T[], index: number) => items[index % items.length] as T

/**
 * Ids up to 2011 give the numbers 1901 to 1911, and the generated ones from 2012 start at 1012.
 * The named projects therefore have the highest numbers in their company, and the next new one
 * gets 1912.
 */
function fixture(id: number, company = FJELLVIK): Partial<Project> {
  return {
    id,
    company,
    number: String(id <= 2011 ? id - 100 : id - 1000),
    startDate: addMonths(today(), -24),
    projectManager: 102,
    customer: 4003,
    currency: NOK,
    vatType: HIGH_RATE,
    participants: [...(id <= 2020 ? [101] : []), ...(id === 2001 || id === 2003 ? [102] : [])],
  }
}

const everywhere = (access: 'READ' | 'NONE') => ({
  accessAttachments: access,
  accessOrderLines: access,
  accessControlForms: access,
  accessHours: access,
})

demoData(() => {
  // The place in this list decides the id, the first being 2001. An entry put in between shifts
  // the ids that the tests name, and a twelfth would take 2012, where the loop below begins.
  const named: Partial<Project>[] = [
    {
      name: 'Nybygg',
      customer: 4001,
      projectManager: 101,
      department: 401,
      description: 'Enebolig i to etasjer med garasje.',
      deliveryAddress: {
        addressLine1: 'Fjellveien 12',
        addressLine2: '',
        postalCode: '5019',
        city: 'Bergen',
        country: NORWAY,
      },
      contact: { phoneNumberMobile: '+4790000001', phoneNumberWork: '+4755000001' },
    },
    { name: 'Kontor', isInternal: true, projectManager: 101, customer: 0 },
    {
      name: 'Rehabilitering av skole',
      isFixedPrice: true,
      customer: 4002,
      isReadyForInvoicing: true,
    },
    { name: 'Brygge i Florø', access: everywhere('READ') },
    {
      name: 'Tak i Ålesund',
      access: everywhere('NONE'),
      description: 'Nytt tak på lager ved havna.',
    },
    { name: 'Garasje', isClosed: true },
    { name: 'Uten leder', projectManager: 0 },
    { name: 'Bad' },
    { name: 'Bad' },
    { name: 'Tilbud hytte', isOffer: true },
    { name: 'Tilbud kai', isOffer: true, isClosed: true },
  ]
  // The named values come last so that they win over the fixture, even a 0 for no customer or no
  // manager.
  for (const [index, project] of named.entries())
    projects.add({ ...fixture(2001 + index), ...project })

  // Start dates go back six days at a time, from 6 to 702 days ago. Every fourth project has an
  // end date, at least 30 days ahead, so all of them are under way today.
  for (let index = 0; index < WORKS.length * TOWNS.length; index++) {
    projects.add({
      ...fixture(2012 + index),
      name: `${pick(WORKS, index)} i ${pick(TOWNS, index)}`,
      startDate: addDays(today(), -6 * (index + 1)),
      endDate: index % 4 === 0 ? addDays(today(), 30 + index) : undefined,
      projectManager: pick([101, 102, 105, 121], index),
      customer: 4001 + (index % 40),
    })
  }

  // This one belongs to the other company and gets number 1901, the same as Nybygg: numbers are
  // unique only within a company.
  projects.add({
    ...fixture(2901, NORDVIK),
    name: 'Kontorflytting',
    projectManager: 205,
    customer: 4901,
    participants: [205],
  })
})

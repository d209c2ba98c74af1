import type { Answer } from './kernel/answer.ts'
import { notFound, unreadable } from './kernel/failure.ts'
import { asText, isObject } from './kernel/members.ts'
import type { Query } from './kernel/query.ts'
import { forgetRequests, requestsSince } from './kernel/requests.ts'
import { addRule, removeRules } from './kernel/rules.ts'
import type { Rule } from './kernel/rules.ts'
import { endBrowserSessions, sessionTokens } from './kernel/sessions.ts'
import { resetData, tableNamed } from './kernel/table.ts'
import type { Row, Table } from './kernel/table.ts'
import { setClock } from './kernel/time.ts'
import { employees } from './resources/employee.ts'

interface Asked {
  method: string
  path: string
  query: Query
  body?: unknown
  fault?: Error
}

/** The side door for tests: rules, requests, records, time and tokens, past every right. */
export async function answerControl({ method, path, query, body, fault }: Asked): Promise<Answer> {
  if (fault) throw fault
  const [, , what = '', name, id] = path.split('/')
  switch (`${method} ${what}`) {
    case 'POST rules':
      return { status: 201, body: { id: addRule(readRule(body)).id } }
    case 'DELETE rules':
      removeRules(name === undefined ? undefined : Number(name))
      return { status: 204 }
    case 'GET requests':
      return { body: requestsSince(query.number('since') ?? 0) }
    case 'DELETE requests':
      forgetRequests()
      return { status: 204 }
    case 'POST reset':
      reset(body)
      return { status: 204 }
    case 'POST token':
      return { status: 201, body: { token: tokenFor(body) } }
    default:
      if (what !== 'records') throw notFound(path)
      return answerRecords(method, tableCalled(name), id, query, body)
  }
}

function readRule(body: unknown): Omit<Rule, 'id'> {
  if (!isObject(body) || typeof body.path !== 'string') throw unreadable('a rule needs a path')
  return { times: 1, ...body, path: body.path }
}

function reset(body: unknown) {
  const time = isObject(body) && body.now ? new Date(asText(body.now)) : undefined
  if (time && Number.isNaN(time.getTime())) throw unreadable('"now" is no date-time')
  setClock(time)
  removeRules()
  forgetRequests()
  endBrowserSessions()
  resetData()
}

function tokenFor(body: unknown) {
  const id = isObject(body) ? Number(body.employeeId) : 0
  if (!employees.get(id)) throw notFound(`employee ${id}`)
  return sessionTokens.issue(id)
}

function tableCalled(name = '') {
  const table = tableNamed(name)
  if (!table) throw notFound(`table ${name}`)
  return table
}

function answerRecords(
  method: string,
  table: Table,
  id: string | undefined,
  query: Query,
  body: unknown,
): Answer {
  if (method === 'POST') return { status: 201, body: addRecords(table, body) }
  const rows = chosen(table, id, query)
  const shown = (list: Row[]) => {
    const records = list.map(row => table.inside(row))
    return id === undefined ? records : records[0]
  }
  switch (method) {
    case 'GET':
      return { body: shown(rows) }
    case 'PATCH':
      for (const row of rows) table.change(row, body, { withInner: true })
      return { body: shown(rows) }
    case 'DELETE':
      for (const row of rows) table.remove(row)
      return { status: 204 }
    default:
      throw notFound(method)
  }
}

function addRecords(table: Table, body: unknown) {
  const add = (item: unknown) => {
    if (!isObject(item)) throw unreadable('a record is expected')
    const company = Number(item.company) || employees.get(Number(item.employee))?.company
    const fixed = { company: company ?? 5094, ...(item.id ? { id: Number(item.id) } : {}) }
    return table.inside(table.create(item, fixed, { withInner: true }))
  }
  return Array.isArray(body) ? body.map(add) : add(body)
}

/** One record by its id, or all that have the query's values. */
function chosen(table: Table, id: string | undefined, query: Query) {
  if (id !== undefined) {
    const row = table.get(Number(id))
    if (!row) throw notFound(`${table.name} ${id}`)
    return [row]
  }
  const wanted = Object.entries(query.all())
  if (!wanted.length) return table.all()
  return table.filter(row => {
    const record = table.inside(row)
    return wanted.every(([name, value]) => [record[name]].flat().some(one => String(one) === value))
  })
}

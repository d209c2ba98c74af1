import { notFound } from './failure.ts'
import { newId, restartIds } from './ids.ts'
import { initialValues, isObject } from './members.ts'
import type { Member, Members, ValuesOf } from './members.ts'

/** `company` 0 marks what all companies share, such as currencies. */
export type Row<M extends Members = Members> = { id: number; company: number } & ValuesOf<M>

/** What a record answers under one name. */
export interface Shown {
  name: string
  value: unknown
  /** "parent" shows its id alone; "records" tells an empty list of records from one of values. */
  kind: 'plain' | 'parent' | 'records'
}

const tables = new Map<string, Table>()
const owners = new WeakMap<object, Table>()
const demos: (() => void)[] = []
let isDemo = false

export const tableNamed = (name: string) => tables.get(name)

/** The table that a record lives in; none for what a request has put together itself. */
export const tableOf = (row: object) => owners.get(row)

interface Options<M extends Members> {
  /** The range of the demo data's ids; a thousand of its own unless told. */
  firstId?: number
  /** There is one record for each combination of these: a newer one replaces the older. */
  onePer?: (keyof M & string)[]
}

export class Table<M extends Members = Members> {
  readonly name: string
  readonly members: M
  readonly #onePer: (keyof M & string)[]
  readonly #firstId: number
  readonly #worked = new Map<string, (row: Row<M>) => unknown>()
  readonly #lists = new Map<string, (row: Row<M>) => object[]>()
  readonly #setters = new Map<string, [Member<unknown>, (row: Row<M>, value: never) => void]>()
  readonly #farewells: ((row: Row<M>) => void)[] = []
  #rows = new Map<number, Row<M>>()
  #lastId = 0

  constructor(name: string, members: M, firstId: number, onePer: (keyof M & string)[]) {
    this.name = name
    this.members = members
    this.#firstId = firstId
    this.#onePer = onePer
  }

  /**
   * Members that follow from others and are worked out whenever they are asked for: values, or
   * single records. Undefined leaves the member out.
   */
  workOut(members: Record<string, (row: Row<M>) => unknown>) {
    for (const [name, member] of Object.entries(members)) this.#worked.set(name, member)
  }

  /** Lists of records of other tables that belong to a record. */
  contains(lists: Record<string, (row: Row<M>) => object[]>) {
    for (const [name, list] of Object.entries(lists)) this.#lists.set(name, list)
  }

  /** How a member that is worked out takes a new value. */
  accept<T>(name: string, member: Member<T>, set: (row: Row<M>, value: T) => void) {
    this.#setters.set(name, [member, set])
  }

  /** What goes with a record when it is removed. */
  whenRemoved(farewell: (row: Row<M>) => void) {
    this.#farewells.push(farewell)
  }

  get(id: number | undefined) {
    return id === undefined ? undefined : this.#rows.get(id)
  }

  /** By id, ascending. */
  all() {
    return [...this.#rows.values()]
  }

  filter(test: (row: Row<M>) => boolean) {
    return this.all().filter(test)
  }

  find(test: (row: Row<M>) => boolean) {
    return this.all().find(test)
  }

  add(values: Partial<Row<M>>): Row<M> {
    const id = values.id ?? (isDemo ? Math.max(this.#lastId + 1, this.#firstId) : newId())
    const row = { id, company: 0, ...initialValues(this.members) } as Row<M>
    Object.assign(row, values, { id })
    if (this.#onePer.length) {
      const older = this.find(other => this.#onePer.every(name => other[name] === row[name]))
      if (older) this.#rows.delete(older.id)
    }
    const isLast = id > this.#lastId
    this.#rows.set(id, row)
    owners.set(row, this as unknown as Table)
    if (isLast) this.#lastId = id
    else this.#rows = new Map([...this.#rows].sort(([a], [b]) => a - b))
    return row
  }

  remove(row: Row<M>) {
    if (!this.#rows.delete(row.id)) return
    for (const farewell of this.#farewells) farewell(row)
  }

  clear() {
    this.#rows.clear()
    this.#lastId = 0
  }

  /** Adds a record from JSON; `fixed` is what the body has no say in. */
  create(body: unknown, fixed: Partial<Row<M>>, { withInner = false } = {}): Row<M> {
    const { values, settings } = this.#read(
      body,
      undefined,
      withInner ? undefined : fixed.company,
      withInner,
    )
    const row = this.add({ ...values, ...fixed })
    for (const set of settings) set(row)
    return row
  }

  /**
   * Changes what the JSON names and leaves the rest; nothing is changed when it can't be read. What
   * a record is part of was settled when it was made.
   */
  change(row: Row<M>, body: unknown, { withInner = false } = {}): Row<M> {
    const { values, settings } = this.#read(
      body,
      row,
      withInner ? undefined : row.company,
      withInner,
    )
    Object.assign(row, values)
    for (const set of settings) set(row)
    return row
  }

  #read(body: unknown, row: Row<M> | undefined, company: number | undefined, withInner: boolean) {
    const values: Partial<Row<M>> = {}
    const settings: ((row: Row<M>) => void)[] = []
    if (!isObject(body)) return { values, settings }
    for (const [name, given] of Object.entries(body)) {
      if (given === undefined) continue
      const setter = this.#setters.get(name)
      if (setter) {
        const value = setter[0].read(given, name) as never
        settings.push(target => setter[1](target, value))
        continue
      }
      const member = Object.hasOwn(this.members, name) ? this.members[name] : undefined
      if (!member || (member.isInner && !withInner)) continue
      if (member.kind === 'parent' && row && !withInner) continue
      const value = member.read(given, name, row?.[name])
      if (company !== undefined) checkReferences(member, value, company)
      Object.assign(values, { [name]: value })
    }
    return { values, settings }
  }

  /** What a record answers, in the order of its members. Inner members stay inside. */
  show(row: Row<M>): Shown[] {
    const shown: Shown[] = [{ name: 'id', value: row.id, kind: 'plain' }]
    for (const [name, member] of Object.entries(this.members)) {
      if (!member.isInner && !this.#worked.has(name))
        shown.push(showMember(name, member, row[name]))
    }
    for (const [name, work] of this.#worked) shown.push({ name, value: work(row), kind: 'plain' })
    for (const [name, list] of this.#lists) shown.push({ name, value: list(row), kind: 'records' })
    return shown
  }

  /** One member as it is answered, without working out the others. */
  valueOf(row: Row<M>, name: string): unknown {
    const work = this.#worked.get(name)
    return work ? work(row) : row[name as keyof Row<M>]
  }

  /** The whole record for the control interface: inner members too, other records by their ids. */
  inside(row: Row<M>): Record<string, unknown> {
    const id = (value: unknown) => (isObject(value) && 'id' in value ? value.id : value)
    return {
      ...row,
      ...Object.fromEntries([...this.#worked].map(([name, work]) => [name, id(work(row))])),
      ...Object.fromEntries([...this.#lists].map(([name, list]) => [name, list(row).map(id)])),
    }
  }
}

/** The record that a reference leads to. */
function recordAt({ tables: names = [] }: Member<unknown>, id: number) {
  for (const name of names) {
    const row = tables.get(name)?.get(id)
    if (row) return row
  }
  return undefined
}

function showMember(name: string, member: Member<unknown>, value: unknown): Shown {
  switch (member.kind) {
    case 'reference':
      return { name, value: value ? recordAt(member, Number(value)) : undefined, kind: 'plain' }
    case 'parent':
      return { name, value: value ? { id: value } : undefined, kind: 'parent' }
    case 'record':
      return { name, value: value && showNested(member.members ?? {}, value), kind: 'plain' }
    case 'records': {
      const items = (value as object[]).map(item => showNested(member.members ?? {}, item))
      return { name, value: items, kind: 'records' }
    }
    case 'plain':
      return { name, value, kind: 'plain' }
  }
}

const showNested = (members: Members, value: object) => ({
  ...value,
  ...Object.fromEntries(
    Object.entries(members).map(([name, member]) => [
      name,
      showMember(name, member, value[name as keyof object]).value,
    ]),
  ),
})

/** A record of another company is as good as none. */
function checkReferences(member: Member<unknown>, value: unknown, company: number) {
  if (!value) return
  if (member.kind === 'reference' || member.kind === 'parent') {
    const other = recordAt(member, Number(value))
    if (!other || (other.company && other.company !== company)) {
      throw notFound(`${member.tables?.join(' or ')} ${Number(value)}`)
    }
  }
  for (const part of member.members ? [value].flat() : []) {
    for (const [name, nested] of Object.entries(member.members ?? {})) {
      checkReferences(nested, (part as Record<string, unknown>)[name], company)
    }
  }
}

/** Makes a table known by its name, to references and to the control interface. */
export function table<const M extends Members>(
  name: string,
  members: M,
  { firstId = 10001 + 1000 * tables.size, onePer = [] }: Options<M> = {},
) {
  const made = new Table(name, members, firstId, onePer)
  tables.set(name, made as unknown as Table)
  return made
}

/** Records that stand there after every start and reset. Ids not given follow the table's range. */
export const demoData = (fill: () => void) => void demos.push(fill)

export function resetData() {
  for (const each of tables.values()) each.clear()
  isDemo = true
  try {
    for (const fill of demos) fill()
  } finally {
    isDemo = false
  }
  restartIds()
}

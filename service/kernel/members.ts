import { refused } from './failure.ts'
import { newId } from './ids.ts'
import { dateTimeOf, isDate } from './time.ts'

/**
 * One member of a record: what it is when nothing was given, and how it is read from JSON.
 * A reference is kept as the id of the other record, 0 for none.
 */
export interface Member<T> {
  readonly kind: 'plain' | 'reference' | 'parent' | 'record' | 'records'
  readonly initial: () => T
  /** `old` is the present value, which a nested record keeps where the new one is silent. */
  readonly read: (value: unknown, name: string, old?: unknown) => T
  /** Where the other record stands, in one of these. */
  readonly tables?: readonly string[]
  readonly members?: Members
  /** Never answered, and changed through the control interface alone. */
  readonly isInner?: boolean
}

export type Members = Record<string, Member<unknown>>
export type ValuesOf<M extends Members> = {
  -readonly [K in keyof M]: M[K] extends Member<infer T> ? T : never
}

const isNothing = (value: unknown) => value === null || value === undefined || value === ''

export const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** A text, number or boolean as text; nothing for all else. */
export const asText = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' || typeof value === 'boolean'
    ? String(value)
    : ''

function plain<T>(initial: T, read: (value: unknown, name: string) => T): Member<T> {
  return {
    kind: 'plain',
    initial: () => initial,
    read: (value, name) => (isNothing(value) ? initial : read(value, name)),
  }
}

export const text = (initial = '') =>
  plain(initial, (value, name) => {
    if (typeof value === 'object') throw refused(`Feltet «${name}» må være en tekst.`)
    return asText(value)
  })

export const number = (initial = 0) =>
  plain(initial, (value, name) => {
    const read = typeof value === 'string' ? Number(value.trim().replace(',', '.')) : value
    if (typeof read !== 'number' || !Number.isFinite(read)) {
      throw refused(`Feltet «${name}» må være et tall.`)
    }
    return read
  })

export const flag = (initial = false) =>
  plain(initial, (value, name) => {
    if (value === true || value === 'true') return true
    if (value === false || value === 'false') return false
    throw refused(`Feltet «${name}» må være ja eller nei.`)
  })

/** "YYYY-MM-DD"; the date of a date-time is taken. */
export const date = () =>
  plain('', (value, name) => {
    const read = asText(value).slice(0, 10)
    if (!isDate(read)) throw refused(`Feltet «${name}» må være en dato.`)
    return read
  })

/** "YYYY-MM-DDTHH:mm:ss", local; an instant with a zone is turned into local time. */
export const dateTime = () =>
  plain('', (value, name) => {
    const time = new Date(asText(value))
    if (Number.isNaN(time.getTime())) throw refused(`Feltet «${name}» må være et tidspunkt.`)
    return dateTimeOf(time)
  })

/** One of these words. */
export const word = <T extends string>(first: T, ...others: T[]) =>
  plain<T>(first, (value, name) => {
    const found = [first, ...others].find(known => known === value)
    if (found === undefined) throw refused(`Feltet «${name}» har en ukjent verdi.`)
    return found
  })

/** JSON that is kept as it came. */
export const asPosted = <T = unknown>() => plain<T | undefined>(undefined, value => value as T)

function readId(value: unknown, name: string): number {
  const id = isObject(value) ? value.id : value
  if (isNothing(id)) return 0
  const read = Number(id)
  if (!Number.isInteger(read)) throw refused(`Feltet «${name}» viser ikke til en post.`)
  return read
}

/** →table: another record, answered with its members. It may stand in one of several tables. */
export const reference = (...tables: string[]): Member<number> => ({
  kind: 'reference',
  initial: () => 0,
  read: readId,
  tables,
})

/** ↑table: the record this one is part of, answered as {id}. */
export const parent = (table: string): Member<number> => ({ ...reference(table), kind: 'parent' })

/** Left out of answers while nothing is given. References are left out by themselves. */
export const optional = <T>(member: Member<T>): Member<T | undefined> => ({
  ...member,
  initial: () => undefined,
  read: (value, name, old) => (isNothing(value) ? undefined : member.read(value, name, old)),
})

/** Answered as null while nothing is given. */
export const nullable = <T>(member: Member<T>): Member<T | null> => ({
  ...member,
  initial: () => null,
  read: (value, name, old) => (isNothing(value) ? null : member.read(value, name, old)),
})

export const inner = <T>(member: Member<T>): Member<T> => ({ ...member, isInner: true })

export const list = <T>(member: Member<T>): Member<T[]> => ({
  kind: 'plain',
  initial: () => [],
  read: (value, name) => {
    if (isNothing(value)) return []
    if (!Array.isArray(value)) throw refused(`Feltet «${name}» må være en liste.`)
    return value.map(item => member.read(item, name))
  },
})

export const initialValues = <M extends Members>(members: M) =>
  Object.fromEntries(
    Object.entries(members).map(([name, member]) => [name, member.initial()]),
  ) as ValuesOf<M>

/** A record without an id, such as an address, that is part of its owner. */
export const record = <M extends Members>(members: M): Member<ValuesOf<M>> => ({
  kind: 'record',
  members,
  initial: () => initialValues(members),
  read: (value, name, old) => {
    if (!isObject(value)) throw refused(`Feltet «${name}» må være en post.`)
    const values: Record<string, unknown> = isObject(old) ? { ...old } : initialValues(members)
    for (const [key, member] of Object.entries(members)) {
      if (key in value) values[key] = member.read(value[key], `${name}.${key}`, values[key])
    }
    return values as ValuesOf<M>
  },
})

/** A list of records that live in their owner alone; each gets an id when it has none. */
export const records = <M extends Members>(
  members: M,
): Member<({ id: number } & ValuesOf<M>)[]> => ({
  kind: 'records',
  members,
  initial: () => [],
  read: (value, name) => {
    if (isNothing(value)) return []
    if (!Array.isArray(value)) throw refused(`Feltet «${name}» må være en liste.`)
    const { read } = record(members)
    return value.map(item => ({ id: readId(item, name) || newId(), ...read(item, name) }))
  },
})

/** A record of booleans with these names. */
export const flags = <const N extends string>(names: readonly N[]) =>
  record(Object.fromEntries(names.map(name => [name, flag()])) as Record<N, Member<boolean>>)

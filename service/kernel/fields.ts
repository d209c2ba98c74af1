import { isObject } from './members.ts'
import { tableOf } from './table.ts'
import type { Shown } from './table.ts'

/** What a caller wants to see of a record. */
export interface Wish {
  /** Its texts, numbers, booleans and records without an id. */
  plain: boolean
  /** Also the records and lists directly below it, with their plain members. */
  below: boolean
  named: Map<string, Wish>
}

const wish = (plain = false, below = false): Wish => ({ plain, below, named: new Map() })

/** Reads "id,project(name,customer(*)),*"; what is named twice adds up. */
export function readFields(text = '*'): Wish {
  const tokens = text.match(/[(),]|[^\s(),]+/g) ?? []
  let next = 0
  const readInto = (whole: Wish) => {
    while (next < tokens.length) {
      const token = tokens[next++] ?? ''
      if (token === ')') return whole
      if (token === '*') {
        whole.plain = true
        whole.below = true
      } else if (token !== ',' && token !== '(') {
        const named = whole.named.get(token) ?? wish()
        whole.named.set(token, named)
        if (tokens[next] === '(') {
          next++
          readInto(named)
        } else {
          named.plain = true
        }
      }
    }
    return whole
  }
  return readInto(wish())
}

const hasId = (value: unknown) => isObject(value) && 'id' in value

const isRecord = (value: unknown): boolean =>
  Array.isArray(value) ? value.some(isRecord) : hasId(value)

function show(value: Record<string, unknown>): Shown[] {
  const table = tableOf(value)
  if (table) return table.show(value as never)
  return Object.entries(value).map(([name, member]) => ({ name, value: member, kind: 'plain' }))
}

/** The value as the wish wants it, ready to be written as JSON. */
export function select(value: unknown, wanted: Wish): unknown {
  if (Array.isArray(value)) return value.map(item => select(item, wanted))
  if (!isObject(value)) return value
  const answer: Record<string, unknown> = {}
  for (const { name, value: member, kind } of show(value)) {
    const named = wanted.named.get(name)
    if (member === undefined) continue
    if (name === 'id') {
      answer.id = member
    } else if (kind === 'parent') {
      if (named || wanted.below) answer[name] = member
    } else if (kind === 'records' || isRecord(member)) {
      if (named || wanted.below) answer[name] = select(member, withPlain(named, wanted.below))
    } else if (named || wanted.plain) {
      answer[name] = select(member, withPlain(named, wanted.plain))
    }
  }
  return answer
}

const withPlain = (named: Wish | undefined, plain: boolean): Wish =>
  named ? { ...named, plain: named.plain || plain } : wish(plain)

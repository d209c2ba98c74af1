import { isObject } from './members.ts'
import type { Query } from './query.ts'

/** What a test wants to happen instead of, or beside, the ordinary answer. */
export interface Rule {
  id: number
  method?: string
  path: string
  query?: Record<string, unknown>
  status?: number
  body?: unknown
  merge?: unknown
  delay?: number
  drop?: boolean
  /** The request is carried out, but its answer never arrives. */
  loseAnswer?: boolean
  times?: number
}

let rules: Rule[] = []
let lastId = 0

export function addRule(rule: Omit<Rule, 'id'>) {
  const added = { ...rule, id: ++lastId }
  rules.push(added)
  return added
}

export const removeRules = (id?: number) => {
  rules = id === undefined ? [] : rules.filter(rule => rule.id !== id)
}

const literal = (text: string) => text.replace(/[.+?^${}()|[\]\\]/g, String.raw`\$&`)
const fits = (pattern: string, text: string) =>
  new RegExp(`^${literal(pattern).replaceAll('*', '.*')}$`, 's').test(text)

/** The oldest rule for this request; each time it is used counts. */
export function takeRule(method: string, path: string, route: string | undefined, query: Query) {
  const rule = rules.find(
    each =>
      (!each.method || each.method.toUpperCase() === method) &&
      (each.path === route || fits(each.path, path)) &&
      Object.entries(each.query ?? {}).every(
        ([name, value]) => query.all()[name] === String(value),
      ),
  )
  if (rule?.times && --rule.times === 0) removeRules(rule.id)
  return rule
}

/** Lays one JSON value over another: records by member, lists by element, null removes. */
export function merge(under: unknown, over: unknown): unknown {
  if (Array.isArray(over) && Array.isArray(under)) {
    const longest = Math.max(over.length, under.length)
    return Array.from({ length: longest }, (_, index) =>
      index < over.length ? merge(under[index], over[index]) : under[index],
    )
  }
  if (!isObject(over)) return over
  const merged: Record<string, unknown> = isObject(under) ? { ...under } : {}
  for (const [name, value] of Object.entries(over)) {
    if (value === null) delete merged[name]
    else merged[name] = merge(merged[name], value)
  }
  return merged
}

import type { Call } from './call.ts'

/** What comes back becomes the answer: a record `value`, a list `values`, an `Answer` itself. */
export type Handler = (call: Call) => unknown

export interface Route {
  method: string
  path: string
  segments: string[]
  /** Needs no token; the call then knows no employee. */
  isOpen: boolean
  handle: Handler
  /** Answers when a test has the request refused, where a bare status would be no use. */
  whenRefused?: Handler
}

type Options = Partial<Pick<Route, 'isOpen' | 'whenRefused'>>

const routes: Route[] = []

/** A segment of a path that stands for any id, such as "{id}". */
const isParameter = (segment: string) => segment.startsWith('{')

/** Sorts fixed segments before parameters, and "…/*" last. */
const rank = ({ segments }: Route) =>
  segments.map(segment => (segment === '*' ? '2' : isParameter(segment) ? '1' : '0')).join('')

export const segmentsOf = (path: string) => path.split('/').filter(Boolean)

function add(method: string, path: string, handle: Handler, options: Options = {}) {
  if (routes.some(route => route.method === method && route.path === path)) {
    throw new Error(`${method} ${path} is already answered elsewhere.`)
  }
  routes.push({ method, path, segments: segmentsOf(path), isOpen: false, handle, ...options })
  routes.sort((a, b) => rank(a).localeCompare(rank(b)))
}

type Add = (path: string, handle: Handler, options?: Options) => void

// Paths stand as after "/v2/", such as "travelExpense/{id}", or begin with "/".
export const get: Add = (...route) => add('GET', ...route)
export const post: Add = (...route) => add('POST', ...route)
export const put: Add = (...route) => add('PUT', ...route)
export const del: Add = (...route) => add('DELETE', ...route)
/** Any method. */
export const any: Add = (...route) => add('*', ...route)

function match(route: Route, segments: string[]) {
  const params: Record<string, string> = {}
  for (const [index, wanted] of route.segments.entries()) {
    if (wanted === '*') return params
    const given = segments[index]
    if (given === undefined) return undefined
    // ":deliver" and ">whoAmI" are words, never ids.
    if (isParameter(wanted) && !/^[:>]/.test(given)) params[wanted.slice(1, -1)] = given
    else if (wanted !== given) return undefined
  }
  return route.segments.length === segments.length ? params : undefined
}

/** `path` as written in routes: without "/v2/", or with its leading slash. */
export function findRoute(method: string, path: string) {
  const segments = segmentsOf(path)
  for (const route of routes) {
    if (route.method !== '*' && route.method !== method) continue
    if (route.path.startsWith('/') !== path.startsWith('/')) continue
    const params = match(route, segments)
    if (params) return { route, params }
  }
  return undefined
}

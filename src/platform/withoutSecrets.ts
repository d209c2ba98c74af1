const CUT = '[cut]'

/** Members that hold secrets or queries whatever their text looks like. */
const SECRET_NAMES =
  /token|password|pin.?code|^pin$|secret|authori[sz]ation|cookie|query|fragment|hash$/i

const SECRET_TEXTS: [RegExp, string][] = [
  // What a parser quotes of the text that it couldn't read.
  [/"[\s\S]*"(?:\.{3})? is not valid JSON/g, `${CUT} is not valid JSON`],
  // Queries and fragments, up to the end of the address.
  [/(:\/\/[^\s"'<>?#]*|\/[\w.%:>~-]+)[?#][^\s"'<>]*/g, '$1'],
  // The token in "token/session/…"; words such as ">whoAmI" and ":create" are none.
  [/(token\/(?:session|employee|login)\/)(?![:>]|%3[AaEe])[^\s/"'<>)]+/g, `$1${CUT}`],
  [/(web\/login\/|\/push\/)[^\s/"'<>)]+/g, `$1${CUT}`],
  // Signed tokens, and "0:" with a session token in Base64, as the Authorization header has it.
  [/\beyJ[\w-]+\.[\w-]+(?:\.[\w-]*)?/g, CUT],
  [/\bMD[o-r][A-Za-z0-9+/]{8,}={0,2}/g, CUT],
]

const cutText = (text: string) =>
  SECRET_TEXTS.reduce((rest, [pattern, replacement]) => rest.replace(pattern, replacement), text)

function cut(value: unknown, seen: Map<object, unknown>): unknown {
  if (typeof value === 'string') return cutText(value)
  if (typeof value !== 'object' || value === null) return value
  const known = seen.get(value)
  if (known) return known
  if (Array.isArray(value)) {
    const list: unknown[] = []
    seen.set(value, list)
    value.forEach(item => list.push(cut(item, seen)))
    return list
  }
  // Instances of classes are the reporter's own tools and never sent as they are.
  const prototype: unknown = Object.getPrototypeOf(value)
  if (prototype !== Object.prototype && prototype !== null) return value
  const record: Record<string, unknown> = {}
  seen.set(value, record)
  for (const [name, member] of Object.entries(value))
    record[name] = SECRET_NAMES.test(name) && member !== undefined ? CUT : cut(member, seen)
  return record
}

/** A copy from which tokens, PIN codes and the queries of addresses are cut. */
export const withoutSecrets = <T>(value: T) => cut(value, new Map()) as T

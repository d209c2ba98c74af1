import { unreadable } from './failure.ts'
import { isDate } from './time.ts'

/** The part of the address after "?". An empty value is as good as none. */
export class Query {
  readonly #values: URLSearchParams

  constructor(text: string) {
    this.#values = new URLSearchParams(text)
  }

  /** Everything as it came, for the list of requests. */
  all(): Record<string, string> {
    return Object.fromEntries(this.#values)
  }

  has(name: string) {
    return this.#values.has(name)
  }

  text(name: string) {
    return this.#values.get(name) || undefined
  }

  number(name: string) {
    const text = this.text(name)
    if (text === undefined) return undefined
    const value = Number(text)
    if (!Number.isFinite(value)) throw unreadable(`"${name}" is no number`)
    return value
  }

  flag(name: string) {
    const text = this.text(name)
    return text === undefined ? undefined : text === 'true'
  }

  /** Whether a record has these members as they are asked for; one that isn't named may be anything. */
  fits<R extends object>(record: R, ...names: (keyof R & string)[]) {
    return names.every(name => {
      const wanted = this.text(name)
      return wanted === undefined || wanted === String(record[name])
    })
  }

  date(name: string) {
    const text = this.text(name)?.slice(0, 10)
    if (text !== undefined && !isDate(text)) throw unreadable(`"${name}" is no date`)
    return text
  }

  /** Values joined by commas, maybe with one at the end. */
  list(name: string) {
    return (this.text(name) ?? '').split(',').filter(Boolean)
  }

  ids(name: string) {
    return this.list(name).map(Number)
  }
}

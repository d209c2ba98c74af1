import type { Company } from '../resources/company.ts'
import type { Employee } from '../resources/employee.ts'
import { noAccess, notFound, unreadable } from './failure.ts'
import { readFields, select } from './fields.ts'
import { isObject } from './members.ts'
import type { Members } from './members.ts'
import { inOrder } from './order.ts'
import type { Query } from './query.ts'
import type { Row, Table } from './table.ts'
import type { Upload, UploadedFile } from './upload.ts'

interface Parts {
  method: string
  path: string
  origin: string
  headers: Record<string, string | string[] | undefined>
  query: Query
  params: Record<string, string>
  body?: unknown
  upload?: Upload
  token: string
  signedIn?: { me: Employee; company: Company }
}

/** One request, as its handler sees it. */
export class Call {
  readonly #parts: Parts

  constructor(parts: Parts) {
    this.#parts = parts
  }

  get method() {
    return this.#parts.method
  }

  /** Without "/v2/", decoded. */
  get path() {
    return this.#parts.path
  }

  /** "http://localhost:4010", as the caller knows this service. */
  get origin() {
    return this.#parts.origin
  }

  get query() {
    return this.#parts.query
  }

  /** What stands in the place of "{name}" in the path. */
  param(name: string) {
    return this.#parts.params[name] ?? ''
  }

  header(name: string) {
    return String(this.#parts.headers[name] ?? '')
  }

  /** The number in the place of "{id}". */
  get id() {
    const id = Number(this.param('id'))
    if (!Number.isInteger(id)) throw notFound(this.path)
    return id
  }

  /** The session token, known or not. */
  get token() {
    return this.#parts.token
  }

  /** The employee whom the token names. */
  get me() {
    return this.#signedIn.me
  }

  get company() {
    return this.#signedIn.company
  }

  get #signedIn() {
    if (!this.#parts.signedIn) throw new Error(`${this.path} is open and knows no employee.`)
    return this.#parts.signedIn
  }

  /** The JSON body; nothing sent is an empty one. */
  get body(): Record<string, unknown> {
    const body = this.#parts.body ?? {}
    if (!isObject(body)) throw unreadable('the body is no record')
    return body
  }

  /** What the body says of these members; it has no say in the others. */
  only(...names: string[]) {
    return Object.fromEntries(Object.entries(this.body).filter(([name]) => names.includes(name)))
  }

  /** The JSON body where a list is expected. */
  get bodies(): unknown[] {
    const { body } = this.#parts
    if (!Array.isArray(body)) throw unreadable('the body is no list')
    return body
  }

  get files(): UploadedFile[] {
    const files = this.#parts.upload?.files ?? []
    if (!files.length) throw unreadable('no file was sent')
    return files
  }

  /** A text part that came with the files. */
  uploadedText(name: string) {
    return this.#parts.upload?.texts[name] ?? ''
  }

  /** The records of the company, and those that all companies share. */
  all<M extends Members>(table: Table<M>): Row<M>[] {
    return table.filter(row => this.#isOurs(row))
  }

  /** The company's record with this id, "{id}" of the path unless told; else 404. */
  find<M extends Members>(table: Table<M>, id: number = this.id): Row<M> {
    const row = table.get(id)
    if (!row || !this.#isOurs(row)) throw notFound(`${table.name} ${id}`)
    return row
  }

  /** The record, if it is the employee's own; else 403. */
  own<R extends { employee: number }>(row: R) {
    if (row.employee !== this.me.id) throw noAccess()
    return row
  }

  #isOurs({ company }: { company: number }) {
    return company === 0 || company === this.company.id
  }

  /** Adds a record of the company from the body; `fixed` is what the body has no say in. */
  create<M extends Members>(table: Table<M>, fixed: Partial<Row<M>> = {}, body?: unknown) {
    return table.create(body ?? this.body, { ...fixed, company: this.company.id })
  }

  /** Changes what the body names. */
  change<M extends Members>(table: Table<M>, row: Row<M>, body?: unknown) {
    return table.change(row, body ?? this.body)
  }

  /** The answer's body: sorted, cut to the page and the members asked for. */
  envelope(result: unknown): Record<string, unknown> {
    const wish = readFields(this.query.text('fields'))
    if (!Array.isArray(result)) return { value: select(result, wish) }
    const from = Math.max(0, this.query.number('from') ?? 0)
    const count = Math.max(0, this.query.number('count') ?? result.length)
    const sorted = inOrder<unknown>(result, this.query.text('sorting'))
    return { values: select(sorted.slice(from, from + count), wish) }
  }
}

/** An answer that is more than a record or a list. */
export interface Answer {
  status?: number
  headers?: Record<string, string>
  /** Text and bytes go out as they are, all else as JSON. */
  body?: unknown
}

const answers = new WeakSet<object>()

export const answer = (made: Answer): Answer => {
  answers.add(made)
  return made
}

export const isAnswer = (value: unknown): value is Answer =>
  typeof value === 'object' && value !== null && answers.has(value)

/** A file with its own content type. */
export const fileAnswer = (bytes: Uint8Array, type: string) =>
  answer({ headers: { 'content-type': type }, body: bytes })

export const redirect = (location: string, headers: Record<string, string> = {}) =>
  answer({ status: 302, headers: { ...headers, location }, body: '' })

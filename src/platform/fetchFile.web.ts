import { inTime, LONGEST_DOWNLOAD } from './longestWait'
import { RefusedDocument } from './RefusedDocument'

type Request = {
  headers?: Record<string, string>
  signal?: AbortSignal
  /** It is not read again while the page lives, by the same session. */
  isKept?: boolean
}

/** The oldest goes first. */
const MOST_KEPT = 20
const kept = new Map<string, Uint8Array>()

async function read(uri: string, request: RequestInit) {
  const answer = await fetch(uri, { ...request, cache: 'no-store' })
  if (!answer.ok) throw new RefusedDocument(answer.status)
  return new Uint8Array(await answer.arrayBuffer())
}

/** Reads a file of the service, which no cache of the browser may hold. */
export async function fetchFile(uri: string, { headers, signal, isKept = false }: Request) {
  const key = JSON.stringify([uri, headers])
  let data = isKept ? kept.get(key) : undefined
  if (!data) {
    data = await inTime(read(uri, { headers, signal }), LONGEST_DOWNLOAD)
    if (isKept) kept.set(key, data)
    for (const oldest of kept.keys()) if (kept.size > MOST_KEPT) kept.delete(oldest)
  }
  // Who draws a document may take it apart.
  return data.slice()
}

import type { Download, Downloaded } from './download'
import { safeFileName } from './fileName'
import { LONGEST_DOWNLOAD } from './longestWait'

/** The browser needs the file a little longer than the press on its link. */
const KEPT_FOR = 60_000

/** Saves a file as the browser does. Resolves with the answer's status; rejects when none came. */
export async function download({ url, headers, name }: Download): Promise<Downloaded> {
  const signal = AbortSignal.timeout(LONGEST_DOWNLOAD)
  const answer = await fetch(url, { headers, signal, cache: 'no-store' })
  if (answer.status !== 200) return { status: answer.status }
  const link = document.createElement('a')
  link.href = URL.createObjectURL(await answer.blob())
  link.download = safeFileName(name)
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), KEPT_FOR)
  return { status: answer.status }
}

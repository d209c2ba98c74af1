/*
 * Cuts a multipart body at its boundary marks, searching the bytes so that a file's content is
 * never decoded as text. A part's head decides whether it joins the files or the texts, where a
 * repeated name keeps its last value. Without a closing mark it throws, even if earlier parts were
 * read.
 */
import { unreadable } from './failure.ts'

export interface UploadedFile {
  name: string
  type: string
  bytes: Buffer
}

export interface Upload {
  files: UploadedFile[]
  /** The parts that are no files. */
  texts: Record<string, string>
}

const END_OF_LINE = Buffer.from('\r\n')
const END_OF_HEAD = Buffer.from('\r\n\r\n')

/** Phones percent-encode the name of a file, browsers send it as it is. */
function fileName(text: string) {
  try {
    return decodeURIComponent(text)
  } catch {
    // A stray percent sign, as in "100%.pdf", makes decoding throw.
    return text
  }
}

/** Reads a multipart body: every part with a file name is a file. */
export function readUpload(body: Buffer, contentType: string): Upload {
  const boundary = /;\s*boundary=(?:"([^"]+)"|([^\s;]+))/i.exec(contentType)
  if (!boundary) throw unreadable('multipart without a boundary')
  const mark = Buffer.from(`--${boundary[1] ?? boundary[2]}`)
  const upload: Upload = { files: [], texts: {} }
  let start = body.indexOf(mark)
  while (start >= 0) {
    start += mark.length
    if (body.subarray(start, start + 2).toString() === '--') return upload
    const headEnd = body.indexOf(END_OF_HEAD, start)
    const end = body.indexOf(Buffer.concat([END_OF_LINE, mark]), start)
    if (headEnd < 0 || end < 0) break
    const head = body.subarray(start, headEnd).toString()
    // Where the head's blank line runs straight into the next mark, `end` lies two bytes before
    // the head's end, and the content is empty.
    const content = body.subarray(Math.min(headEnd + END_OF_HEAD.length, end), end)
    // The character before "name" keeps this from matching inside "filename".
    const name = /[;\s]name="([^"]*)"/i.exec(head)?.[1] ?? ''
    const file = /[;\s]filename="([^"]*)"/i.exec(head)?.[1]
    if (file === undefined) {
      upload.texts[name] = content.toString()
    } else {
      const type = /^content-type:\s*(.+)$/im.exec(head)?.[1]?.trim()
      // Copied, because `content` is only a view of the body's memory.
      const bytes = Buffer.from(content)
      upload.files.push({ name: fileName(file), type: type ?? 'application/octet-stream', bytes })
    }
    start = end + END_OF_LINE.length
  }
  throw unreadable('multipart that does not end')
}

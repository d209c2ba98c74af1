/*
 * Stores files as table rows, with their bytes as Base64 text, and sends them back under the MIME
 * type they came with. Other code adds files through `keepFile`, which spreads the owner's members
 * last, so a caller can replace a default such as `archiveDate`.
 */
import { fileAnswer } from '../kernel/answer.ts'
import { date, flag, inner, reference, text } from '../kernel/members.ts'
import { get } from '../kernel/routes.ts'
import { table } from '../kernel/table.ts'
import type { Row } from '../kernel/table.ts'
import { today } from '../kernel/time.ts'
import type { UploadedFile } from '../kernel/upload.ts'

export const documents = table('document', {
  fileName: text(),
  mimeType: text(),
  archiveDate: date(),
  /** The bytes in Base64. */
  content: inner(text()),
  // What it belongs to, one of these.
  project: inner(reference('project')),
  order: inner(reference('order')),
  report: inner(reference('report')),
  employee: inner(reference('employee')),
  isInReception: inner(flag()),
})

export type Document = Row<typeof documents.members>

/** Keeps a file for its owner: `keepFile(file, { company: company.id, project: 2001 })`. */
export const keepFile = (file: UploadedFile, owner: Partial<Document>) =>
  documents.add({
    fileName: file.name,
    mimeType: file.type,
    archiveDate: today(),
    content: file.bytes.toString('base64'),
    ...owner,
  })

get('document/{id}/content', call => {
  // Decoding gives the bytes that `keepFile` encoded, so both must keep to the same encoding.
  const { content, mimeType } = call.find(documents)
  return fileAnswer(Buffer.from(content, 'base64'), mimeType)
})

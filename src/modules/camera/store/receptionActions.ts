import { defineAction } from '@/store/defineAction'
import type { PickedFile } from './imageReducer'

/** The company's voucher reception. */
export const RECEPTION_VOUCHER = 'RECEPTION:VOUCHER'
/** The reception of the company's document archive. */
export const RECEPTION_ARCHIVE = 'RECEPTION:ARCHIVE'
/** The document archive of one project. */
export const RECEPTION_PROJECT = 'RECEPTION:PROJECT'

/** Where files are sent. */
export type ReceptionTarget =
  | typeof RECEPTION_VOUCHER
  | typeof RECEPTION_ARCHIVE
  | typeof RECEPTION_PROJECT

export const RECEPTION_UPLOAD_REQUESTED = 'RECEPTION:UPLOAD_REQUESTED'
export const RECEPTION_UPLOAD_SUCCEEDED = 'RECEPTION:UPLOAD_SUCCEEDED'
export const RECEPTION_UPLOAD_FAILED = 'RECEPTION:UPLOAD_FAILED'

/** Sends the kept files, or only these of them. */
export const uploadToReception = defineAction(
  RECEPTION_UPLOAD_REQUESTED,
  (type: ReceptionTarget, project?: { id: number }, files?: PickedFile[]) => ({
    payload: { type, project, files },
  }),
)
export const uploadToReceptionSucceeded = defineAction(
  RECEPTION_UPLOAD_SUCCEEDED,
  (receptionType: ReceptionTarget, fileCount: number) => ({
    payload: { receptionType, fileCount },
  }),
)
export const uploadToReceptionFailed = defineAction(RECEPTION_UPLOAD_FAILED)

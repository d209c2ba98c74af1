import { ledgoraApi } from '@/api/client'
import { createOnce } from '@/api/createOnce'
import { valueOf, valuesOf } from '@/api/envelope'
import type { ApiEnvelope } from '@/api/types'
import { TEXT } from '@/i18n/texts'
import { createQueue } from '@/platform/queue'
import { dispatch, getState } from '@/store/handle'
import { dropFiles, getFiles, isPdf, noteArrival, type PickedFile } from './imageReducer'
import {
  RECEPTION_ARCHIVE,
  RECEPTION_PROJECT,
  RECEPTION_VOUCHER,
  type ReceptionTarget,
} from './receptionActions'
import { sendingNotes } from './sendingNotes'

/** What the service has made of a file. */
type Created = { id: number; fileName?: string }

const URLS: Record<ReceptionTarget, string> = {
  [RECEPTION_VOUCHER]: 'ledger/voucher/importDocument',
  [RECEPTION_ARCHIVE]: 'documentArchive/reception',
  [RECEPTION_PROJECT]: 'documentArchive/project',
}

export const getReceptionUrl = (type: ReceptionTarget) => URLS[type]

export const fullName = (file: PickedFile) => `${file.name}${isPdf(file) ? '.pdf' : '.jpg'}`

// Files chosen together bear one name. Which of them has arrived can only be told one after the other.
const queues = new Map<string, ReturnType<typeof createQueue>>()

/**
 * Sends one file. The archive of a project can be read, so there a lost answer is looked for. At the
 * receptions it counts as a failure.
 */
export async function uploadFile(
  { type }: { type: ReceptionTarget },
  url: string,
  file: PickedFile,
): Promise<Created> {
  const { path, mimeType, name } = file
  const fileName = fullName(file)
  const customError = TEXT.UPLOAD_FAILED_MODAL_DESCRIPTION
  const multipartForm = {
    files: [{ path, mimeType, name: fileName }],
    ...(type === RECEPTION_VOUCHER && { description: name }),
  }
  const send = () =>
    valueOf(ledgoraApi.post<ApiEnvelope<Created>>({ url, data: { multipartForm }, customError }))
  if (type !== RECEPTION_PROJECT) return send()

  const readAlike = async () => {
    const params = { fields: 'id,fileName' }
    const all = await valuesOf(ledgoraApi.get<ApiEnvelope<Created>>({ url, params, customError }))
    const { arrived } = getState().image
    return all.filter(one => one.fileName === fileName && !arrived?.includes(one.id))
  }
  const key = `${url}/${fileName}`
  const inTurn = queues.get(key) ?? createQueue()
  queues.set(key, inTurn)
  return inTurn(async () => {
    const created = await createOnce([url, path, fileName], readAlike, send, sendingNotes([file]))
    dispatch(noteArrival(created.id))
    return created
  })
}

/**
 * Sends the kept files at once. What has arrived leaves them, so that another try sends only the rest.
 * Gives what the service has made of them, and whether all have arrived.
 */
export async function sendKeptFiles(
  target: { type: ReceptionTarget },
  url: string,
  files = getFiles(getState()),
): Promise<{ created: (Created & Pick<PickedFile, 'mimeType'>)[]; isComplete: boolean }> {
  const outcomes = await Promise.allSettled(
    files.map(async file => {
      const created = await uploadFile(target, url, file)
      // At once: the phone may end the app before the others have arrived.
      dispatch(dropFiles([file]))
      return { ...created, mimeType: file.mimeType }
    }),
  )
  const created = outcomes.flatMap(outcome => (outcome.status === 'fulfilled' ? outcome.value : []))
  return { created, isComplete: created.length === files.length }
}

import { Platform } from 'react-native'
import { TEXT, type TextEntry } from '@/i18n/texts'
import { internationalize } from '@/i18n/translate'
import { notePresence } from '@/navigation/notePlace'
import { alert } from '@/platform/alert'
import { shareCopy } from '@/platform/copies'
import { download } from '@/platform/download'
import { requestPermission } from '@/platform/permissions'
import { getState } from '@/store/handle'
import { logger } from '@/utils/logger'
import { authorizationHeader, createAuth } from './authorization'
import { processError } from './processError'

/** Saves a document of the service straight to a file; nothing without a session. */
export async function fetchBlob(path: string, fileName: string, description: string) {
  const credentials = createAuth()
  if (!credentials) {
    logger.log.warning(new Error('Attempted to do fetchBlob() without credentials'))
    return undefined
  }
  return download({
    url: `${getState().session.serverUrl}/v2/${path}`,
    headers: { 'Cache-Control': 'no-store', ...authorizationHeader(credentials) },
    name: `${fileName}.pdf`,
    mimeType: 'application/pdf',
    description,
  })
}

export function alertFailedDownload(status: number, language: string) {
  const translate = (text?: TextEntry | string) =>
    typeof text === 'string' ? text : internationalize({ language, textKey: text })
  alert(translate(TEXT.ERROR), translate(processError({ status }).messageKey), [
    { text: translate(TEXT.OK) },
  ])
}

/**
 * Saves a PDF of the service on the phone. An iPhone's user chooses in the system's sheet what becomes of
 * it, unless they have left: the sheet would lie above the lock. Resolves when the download has ended, well
 * or not: a failure has been told by then. Nobody waits for the sheet, which never tells of a print that was
 * cancelled.
 */
export async function downloadPDF(
  path: string,
  fileName: string,
  description: string,
  language: string,
): Promise<void> {
  const isStillThere = notePresence()
  try {
    if ((await requestPermission('storage')) !== 'granted') return
    const file = await fetchBlob(path, fileName, description)
    // Android's download manager tells how it went in its notification.
    if (!file || Platform.OS === 'android') return
    if (file.status !== 200) alertFailedDownload(file.status ?? 0, language)
    else if (file.path && isStillThere()) void shareCopy(file.path).catch(logger.log.error)
  } catch {
    alertFailedDownload(0, language)
  }
}

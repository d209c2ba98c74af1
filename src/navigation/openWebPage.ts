import { logUrlError } from '@/utils/logger'
import { getAutoLoginUrl } from '@/utils/urls'
import { notePresence } from './notePlace'

/**
 * Opens a page of the web application as the signed-in user, who needn't sign on there again. Whoever
 * isn't there any more when the answer comes presses again: the page would open for anybody.
 */
export async function openWebPage(
  redirectPath: string,
  open: (url: string) => Promise<void>,
): Promise<void> {
  const isStillThere = notePresence()
  let url
  try {
    url = await getAutoLoginUrl(redirectPath)
  } catch (failure) {
    // The client has told the user. The address must not be logged: it signs on whoever opens it.
    logUrlError(failure)
    return
  }
  if (isStillThere()) await open(url)
}

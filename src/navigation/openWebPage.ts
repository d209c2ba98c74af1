import { logUrlError } from '@/utils/logger'
import { getAutoLoginUrl } from '@/utils/urls'

/** Opens a page of the web application as the signed-in user, who needn't sign on there again. */
export async function openWebPage(
  redirectPath: string,
  open: (url: string) => Promise<void>,
): Promise<void> {
  let url
  try {
    url = await getAutoLoginUrl(redirectPath)
  } catch (failure) {
    // The client has told the user. The address must not be logged: it signs on whoever opens it.
    logUrlError(failure)
    return
  }
  await open(url)
}

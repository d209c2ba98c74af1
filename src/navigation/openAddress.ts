import { showAlert } from '@/api/showAlert'
import { TEXT } from '@/i18n/texts'
import { canOpenLink } from '@/platform/links'
import { openURL } from '@/utils/linking'

/** Opens an address outside the app, or tells the user why not. An empty one is none. */
export async function openAddress(url: string): Promise<void> {
  try {
    if (url && (await canOpenLink(url))) await openURL(url)
    else await showAlert(TEXT.ERROR, TEXT.ERROR_MESSAGE_CAN_NOT_OPEN_URL)
  } catch {
    await showAlert(TEXT.ERROR, TEXT.ERROR_MESSAGE_TRY_AGAIN)
  }
}

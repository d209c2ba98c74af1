import { showAlert } from '@/api/showAlert'
import { TEXT } from '@/i18n/texts'
import { openURL } from '@/utils/linking'

/** Opens a page of the help centre, whose addresses are the build's. */
export async function openHelpPage(url: string): Promise<void> {
  if (!url) return showAlert(TEXT.ERROR, TEXT.ERROR_MESSAGE_CAN_NOT_OPEN_URL)
  // A failure has been logged.
  await openURL(url).catch(() => undefined)
}

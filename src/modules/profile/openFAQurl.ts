import { config } from '@/config'
import { openHelpPage } from '@/navigation/openHelpPage'

/** Opens the article on who may see and do what. */
export function openFAQurl() {
  void openHelpPage(config.ACCESS_HELP_URL)
}

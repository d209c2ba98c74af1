import { config } from '@/config'
import { device } from '@/platform/device'
import { openURL } from '@/utils/linking'

/** Opens the app's page in its platform's store; false when that failed, which has been logged. */
export const openStorePage = () =>
  openURL(device.platform === 'ios' ? config.STORE_URL_IOS : config.STORE_URL_ANDROID).then(
    () => true,
    () => false,
  )

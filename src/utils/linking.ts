import { openLink } from '../platform/links'
import { logUrlError } from './logger'

/** Opens a link outside the app; a failure is logged without the link's query and passed on. */
export const openURL = (url: string): Promise<void> =>
  openLink(url).catch((error: unknown) => {
    throw logUrlError(error)
  })

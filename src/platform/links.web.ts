/** A page may be opened; a script or a file of the app's own origin may not. */
const PAGES = new Set(['http:', 'https:'])
const REFUSED = new Set(['javascript:', 'data:', 'blob:', 'file:', 'vbscript:'])

/** Opens an address in a new tab, or in the app that the computer has for it. */
export async function openLink(url: string): Promise<void> {
  // An address that the build doesn't know is no way back into the app's own page.
  const { protocol, href } = new URL(url)
  if (REFUSED.has(protocol)) throw new Error(`Links of the kind "${protocol}" are not opened`)
  if (!PAGES.has(protocol)) {
    location.href = href
    return
  }
  const tab = window.open(href, '_blank')
  if (!tab) throw new Error('The browser opened no new tab')
  // The page must not reach back into the app. ("noopener" wouldn't tell whether a tab opened.)
  tab.opener = null
}

export const canOpenLink = (url: string): Promise<boolean> =>
  Promise.resolve(URL.canParse(url) && !REFUSED.has(new URL(url).protocol))

/** A page's settings are the browser's, which nobody is led to. */
export const hasAppSettings = false

export const openAppSettings = (): Promise<boolean> => Promise.resolve(false)

export const takeStartLink = (): Promise<string | null> => Promise.resolve(null)

export const onLink = (_listener: (url: string) => void) => () => {}

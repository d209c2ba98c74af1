import { useState } from 'react'
import { getCompanyId } from '@/modules/session/store/sessionSelectors'
import { openWebPage } from '@/navigation/openWebPage'
import { getState } from '@/store/handle'
import { trackClick } from '@/utils/analytics'
import { openURL } from '@/utils/linking'

/** Leads to a page of the web application, once for each press. */
export function useBankPage(page: string, action: string) {
  const [isOpening, setOpening] = useState(false)
  const open = async () => {
    trackClick({ label: 'go_to_web', action })
    setOpening(true)
    await openWebPage(
      `/execute/${page}?contextId=${getCompanyId(getState())}&narrowScreen=true`,
      // A failure has been logged.
      url => openURL(url).catch(() => undefined),
    )
    setOpening(false)
  }
  return { isOpening, open }
}

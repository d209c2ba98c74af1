import { useState } from 'react'
import { selectHasTimesheetModuleAccess } from '@/modules/session/store/permissionsReducer'
import {
  getCompanyId,
  getEmployeeId,
  selectIsContact,
} from '@/modules/session/store/sessionSelectors'
import { openWebPage } from '@/navigation/openWebPage'
import { useAppSelector } from '@/store/hooks'
import { trackClick } from '@/utils/analytics'
import { openURL } from '@/utils/linking'
import { selectSettingResourcePlanning } from '../store/projectSelectors'
import { WebLink } from './WebLink'

/** Leads to the company's resource plan in the web application, where there is one. */
export function ResourcePlanLink() {
  const companyId = useAppSelector(getCompanyId)
  const employeeId = useAppSelector(getEmployeeId)
  const hasPlan = useAppSelector(selectSettingResourcePlanning)
  const isContact = useAppSelector(selectIsContact)
  const hasHours = useAppSelector(selectHasTimesheetModuleAccess)
  const [isOpening, setOpening] = useState(false)
  if (!hasPlan || isContact || !hasHours) return null

  const open = async () => {
    setOpening(true)
    const query = `contextId=${companyId}&employeeId=${employeeId}&narrowScreen=true`
    await openWebPage(`/execute/resourcePlan2?${query}`, async url => {
      try {
        await openURL(url)
        trackClick({ label: 'go_to_web', action: 'open resource plan' })
      } catch {
        // It has been logged.
      }
    })
    setOpening(false)
  }
  return <WebLink textKey="RESOURCE_PLAN" isOpening={isOpening} onPress={() => void open()} />
}

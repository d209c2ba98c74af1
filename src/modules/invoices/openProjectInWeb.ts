import { openAddress } from '@/navigation/openAddress'
import { openWebPage } from '@/navigation/openWebPage'
import { trackClick } from '@/utils/analytics'

/** Opens a project's page in the web application. */
export function openProjectInWeb(projectId: number, companyId: number): Promise<void> {
  trackClick({ label: 'go_to_web', action: 'open project page' })
  const query = `projectId=${projectId}&contextId=${companyId}&narrowScreen=true`
  return openWebPage(`/execute/projectMenu?${query}`, openAddress)
}

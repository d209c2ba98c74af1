import { openAddress } from '@/navigation/openAddress'
import { openWebPage } from '@/navigation/openWebPage'
import { trackClick } from '@/utils/analytics'

/** Opens a project's control forms in the web application. */
export function openControlSchemas(projectId: number, companyId: number): Promise<void> {
  trackClick({ label: 'go_to_web', action: 'Go to control schemas' })
  const query = `projectId=${projectId}&contextId=${companyId}&narrowScreen=true`
  return openWebPage(`/execute/projectMenu?${query}#controlSchemas`, openAddress)
}

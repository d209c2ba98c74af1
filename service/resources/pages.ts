import { notice } from '../kernel/page.ts'
import { any, get } from '../kernel/routes.ts'

const isOpen = true

// The help, privacy, review and store pages that the app opens.
get('/pages/{name}', call => notice(call.param('name'), ['Ledgora']), { isOpen })

get('/monitor/status', () => 'ok', { isOpen })

// The analytics collector: what is sent here can be read in the list of requests.
any('/collector/*', () => 'ok', { isOpen })

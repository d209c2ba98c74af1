import { post } from '../kernel/routes.ts'

// What people write can be read in the list of received requests.
post('feedback', () => ({}))

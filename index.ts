import { start } from './src/app/start'
import { runApart } from './src/platform/runApart'

// The bundler runs a module when it is first used, so all of the app begins in here.
runApart(() => start())

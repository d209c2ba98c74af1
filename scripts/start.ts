import { serviceSettings } from '../service/addresses.ts'
import { startService } from '../service/main.ts'
import { startExpo } from './expo.ts'
import { freePort } from './ports.ts'

// The local service and the app's development server, until Ctrl-C.
const WISHED = { service: 4010, app: 8081 }

const servicePort = await freePort(WISHED.service)
const appPort = await freePort(WISHED.app)
if (servicePort !== WISHED.service)
  console.log(`Port ${WISHED.service} is taken: the local service answers on ${servicePort}.`)
if (appPort !== WISHED.app)
  console.log(`Port ${WISHED.app} is taken: the app answers on ${appPort}.`)

const service = await startService(servicePort)
const app = startExpo(
  ['start', '--port', String(appPort)],
  // What the environment names itself keeps its place.
  { ...serviceSettings(service.origin), ...(process.env as Record<string, string>) },
)

let isStopping = false
const stop = (code = 0) => {
  if (isStopping) return
  isStopping = true
  app.kill('SIGTERM')
  void service.close().finally(() => process.exit(code))
}
process.on('SIGINT', () => stop())
process.on('SIGTERM', () => stop())
app.on('exit', code => stop(code ?? 1))

const url = `http://localhost:${appPort}`
const answers = () =>
  fetch(url).then(
    answer => answer.ok,
    () => false,
  )
while (!isStopping && !(await answers())) await new Promise(resolve => setTimeout(resolve, 300))

if (!isStopping)
  console.log(`
  The app:      ${url}
  The service:  ${service.origin}
  Sign in as kari@demo.test with any password, or press a name in the sign-on page's list.
  Ctrl-C ends both.
`)

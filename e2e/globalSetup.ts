import { existsSync } from 'node:fs'
import type { AddressInfo } from 'node:net'
import { findChromium } from '../scripts/chromium.ts'
import { serveBuild } from '../scripts/staticServer.ts'

/** Serves the browser build to every walk and names the browser they run in. */
export default async function globalSetup() {
  if (!existsSync('dist/web/index.html'))
    throw new Error('There is no browser build yet: run "npm run build -- web" first.')
  const server = await serveBuild('dist/web')
  process.env.WALK_BROWSER = findChromium()
  process.env.WALK_APP = `http://localhost:${(server.address() as AddressInfo).port}`
  return () => server.close()
}

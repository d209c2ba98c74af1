import { test as base } from '@playwright/test'
import { startService } from '../service/main.ts'
import { serviceControl, type ServiceControl } from './serviceControl.ts'

/**
 * A walk through the built app, with a local service of its own. The build talks to port 4010; the
 * browser of each worker is told that this port stands elsewhere, so that walks run side by side.
 */
export const test = base.extend<{ service: ServiceControl }, { origin: string }>({
  origin: [
    // The runner reads a fixture's needs from this parameter, which has to be written out.
    // oxlint-disable-next-line no-empty-pattern
    async ({}, provide) => {
      const service = await startService(0)
      await provide(service.origin)
      await service.close()
    },
    { scope: 'worker' },
  ],
  launchOptions: [
    async ({ origin }, provide) => {
      const { port } = new URL(origin)
      await provide({
        executablePath: process.env.WALK_BROWSER,
        args: [
          '--use-fake-device-for-media-stream',
          `--host-resolver-rules=MAP localhost:4010 127.0.0.1:${port}`,
        ],
      })
    },
    { scope: 'worker' },
  ],
  // oxlint-disable-next-line no-empty-pattern
  baseURL: async ({}, provide) => provide(process.env.WALK_APP),
  service: [
    async ({ origin }, provide) => {
      const control = serviceControl(origin)
      await control.reset()
      await provide(control)
    },
    { auto: true },
  ],
})

export { expect } from '@playwright/test'

import { signIn, unlock } from './signIn.ts'
import { test } from './walk.ts'

const NOW = '2026-03-11T09:00:00'

test.beforeEach(async ({ page, service }) => {
  await service.reset(NOW)
  await page.clock.setFixedTime(NOW)
})

test('signs in with one account, and gets back in after a reload', async ({ page }) => {
  await signIn(page, 'Ola')
  await unlock(page)
})

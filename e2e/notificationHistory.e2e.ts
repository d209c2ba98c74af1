import { press } from './controls.ts'
import { signIn } from './signIn.ts'
import { expect, test } from './walk.ts'

test('notifications are paged, opened and read', async ({ page, service }) => {
  await service.rule({ path: 'event/notification', status: 500 })
  await signIn(page, 'Kari')
  const bell = page.getByRole('button', { name: /, 3$/ })
  await bell.click()
  await press(page, 'Close')
  await page.getByRole('button', { name: /^Oops/ }).click()
  const rows = page.getByRole('button', { name: / ago$/ })
  await expect(rows).toHaveCount(10)
  await press(page, 'Show more')
  await expect.poll(() => rows.count()).toBeGreaterThan(10)

  // Without a screen of its own the app offers the web.
  await page.getByRole('button', { name: /^Betaling avbrutt/ }).click()
  await press(page, 'CANCEL')
  await rows.filter({ hasText: /lønn/i }).first().click()
  await expect(page.getByRole('heading', { name: 'Payslip' })).toBeVisible()
  await press(page, 'Back')
  await expect(rows.first()).toBeVisible()
  await press(page, 'Back')
  await expect(page.getByRole('button', { name: /, 3$/ })).toHaveCount(0)
  const sent = await service.requests()
  expect(sent.filter(({ path }) => path.includes('updateReadCursor'))).toHaveLength(1)
})

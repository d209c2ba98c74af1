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
  // One that the service leaves out takes no place from the next page.
  await press(page, 'Show more')
  await expect(rows).toHaveCount(19)
  await press(page, 'Show more')
  await expect(rows).toHaveCount(24)

  // Without a screen of its own the app offers the web.
  await page.getByRole('button', { name: /^Betaling avbrutt/ }).click()
  await press(page, 'CANCEL')
  await rows.filter({ hasText: /lønn/i }).first().click()
  await expect(page.getByRole('heading', { name: 'Payslip' })).toBeVisible()
  await press(page, 'Back')
  await expect(rows.first()).toBeVisible()
  await press(page, 'Back')
  await expect(page.getByRole('button', { name: /, 3$/ })).toHaveCount(0)
  const accepted = async (path: string) =>
    (await service.requests()).filter(request => request.path === path && request.status === 200)
  await expect.poll(() => accepted('event/notification/:updateReadCursor')).toHaveLength(1)
  const pages = await accepted('event/notification')
  expect(pages.map(({ query }) => query.from)).toEqual(['0', '10', '20'])
})

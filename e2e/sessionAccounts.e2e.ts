import { passExplanations } from './controls.ts'
import { atHome, signInToBoth } from './signIn.ts'
import { expect, test } from './walk.ts'

const NOW = '2026-03-11T09:00:00'

// Ingrid works in two companies, and in a third one that is suspended.
test.beforeEach(async ({ page, service }) => {
  await service.reset(NOW)
  await page.clock.install({ time: NOW })
  await signInToBoth(page)
})

test('switches the company, and comes back when the service is gone', async ({ page, service }) => {
  const profile = page.getByRole('button', { name: 'Profile information' })
  const sheet = page.getByRole('dialog')
  await passExplanations(page)
  await profile.click()
  await sheet.getByRole('button', { name: /^Nordvik/ }).click()
  await expect(profile).toContainText('Nordvik Kontor AS')

  await service.rule({ path: 'token/session/>whoAmI', drop: true })
  await profile.click()
  await sheet.getByRole('button', { name: /^Fjellvik/ }).click()
  await expect(page.getByText(/^We lost contact/)).toBeVisible()
  await expect(profile).toContainText('Nordvik Kontor AS')
  await page.getByRole('button', { name: 'Close' }).click()

  await profile.click()
  await sheet.getByRole('button', { name: /^Fjellvik/ }).click()
  await expect(profile).toContainText('Fjellvik Bygg AS')
})

test('takes an account off the device, and adds it again', async ({ page, service }) => {
  await page.getByRole('button', { name: 'Profile information' }).click()
  await page.getByRole('button', { name: 'Add/remove' }).click()
  const remove = page.getByRole('button', { name: 'Remove Nordvik Kontor AS' })
  await expect(page.getByRole('button', { name: 'Remove Fjellvik Bygg AS' })).toBeDisabled()
  await remove.click()
  await expect(remove).toBeHidden()

  // The sign-on service still knows Ingrid, so that its page closes by itself.
  const add = page.getByRole('button', { name: 'Add account' })
  await service.rule({ path: 'token/session/:createAppToken', status: 500 })
  await add.click()
  await page.getByRole('button', { name: 'OK' }).click()
  await page.getByRole('button', { name: 'Close' }).click()
  await expect(add).toBeEnabled()
  await expect(remove).toBeHidden()

  await add.click()
  await page.getByRole('button', { name: 'OK' }).click()
  await expect(remove).toBeVisible()

  // The overview was opened here, and yet has its first screen below.
  await page.goBack()
  await expect(page.getByRole('button', { name: 'Log out' })).toBeVisible()
  await atHome(page)
})

import type { Page } from '@playwright/test'
import { startService } from '../service/main.ts'
import { signIn, signOn, typePin, unlock } from './signIn.ts'
import { expect, test } from './walk.ts'

const NOW = '2026-03-11T09:00:00'

test.beforeEach(async ({ page, service }) => {
  await service.reset(NOW)
  await page.clock.install({ time: NOW })
})

const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).click()

async function openOverview(page: Page, person: string) {
  await signIn(page, person)
  await page.getByRole('tab', { name: /profil|oversikt|profile|overview/i }).click()
}

async function openSettings(page: Page, person: string) {
  await openOverview(page, person)
  await press(page, /^(Innstillinger|Settings)$/)
}

test('the overview shows the hours of the week and of the month, and the saved ones', async ({
  page,
}) => {
  await openOverview(page, 'Ola')
  // 8 hours on Monday and 7.5 on Tuesday.
  const hours = page.getByRole('button', { name: /^Timer/ })
  await expect(hours).toHaveText('Timer15,5 tuke 11')
  await press(page, 'Mars')
  await expect(hours).toHaveText(/Mars$/)
  await expect(page.getByRole('button', { name: /^Fleksitidssaldo/ })).toHaveText(/ ttil gode$/)

  await hours.click()
  await expect(page.getByRole('tab', { name: 'Oversikt', selected: true })).toBeVisible()
  await press(page, 'Tilbake')
  await expect(hours).toBeVisible()
  // Nothing is left in the home tab that would lead back to the overview.
  await page.goBack()
  await expect(page.getByRole('button', { name: 'Timelistemodulen' })).toBeVisible()
})

test('a new PIN code takes the present one, and each wrong try counts', async ({ page }) => {
  await openSettings(page, 'Ola')
  await press(page, /^PIN-kode/)
  await typePin(page, '9999')
  await expect(page.getByText('Feil PIN-kode. Du har 4 forsøk igjen.')).toBeVisible()
  await typePin(page)

  const submit = page.getByRole('button', { name: 'OK', disabled: false })
  for (const title of [/^Aktiver PIN/, /^Bekreft PIN/]) {
    await page.getByRole('heading', { name: title }).waitFor()
    await typePin(page, '4321')
    await submit.click()
  }
  await expect(page.getByText('Lagre bilder', { exact: true })).toBeVisible()
  await unlock(page, '4321')
})

test('who has forgotten the PIN code signs in, and chooses another', async ({ page }) => {
  await openSettings(page, 'Ola')
  await press(page, /^PIN-kode/)
  const password = page.getByRole('button', { name: 'Logg inn med brukernavn og passord' })
  await signOn(page, () => password.click(), 'Ola')
  await expect(page.getByRole('heading', { name: /^Aktiver PIN/ })).toBeVisible()
})

test('language and theme survive a reload', async ({ page, service }) => {
  await openSettings(page, 'Ola')
  const chosen = (name: string) => page.getByRole('radio', { name, checked: true })
  const language = page.locator('html')
  await expect(language).toHaveAttribute('lang', 'nb')

  await page.getByRole('radio', { name: 'Mørkt' }).click()
  await page.getByRole('radio', { name: 'English' }).click()
  await expect(page.getByRole('button', { name: 'Back' })).toBeVisible()
  await expect(chosen('English')).toBeEnabled()
  expect(await service.records('preferences?employeeId=102')).toMatchObject([{ language: 'EN' }])
  // Drawn in other colours, the app is as unlocked as before.
  await press(page, 'Back')
  await press(page, 'Profile information')
  await expect(page.getByRole('dialog')).toBeVisible()

  await unlock(page)
  await expect(language).toHaveAttribute('lang', 'en')
  await page.getByRole('tab').last().click()
  await press(page, 'Settings')
  await expect(chosen('English')).toBeVisible()
  await expect(chosen('Dark')).toBeVisible()
})

test('a language that the service refuses goes again', async ({ page, service }) => {
  await openSettings(page, 'Ola')
  await service.rule({ method: 'PUT', path: 'employee/preferences/*', status: 500 })
  await page.getByRole('radio', { name: 'English' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Close' }).click()
  await expect(page.getByRole('radio', { name: 'Norsk', checked: true })).toBeEnabled()
})

test('only a full address of a living server is taken', async ({ page, service }) => {
  const other = await startService()
  await openOverview(page, 'Kari')
  await press(page, 'Developer tools')
  const field = page.getByRole('textbox', { name: 'Server URL' })
  const asked: string[] = []
  page.on('request', request => {
    if (request.url().endsWith('/monitor/status')) asked.push(request.url())
  })

  for (const address of ['', '/pages', 'localhost:4010', 'http://localhost:1']) {
    await field.fill(address)
    await press(page, 'Save')
    await expect(page.getByText('Invalid URL')).toBeVisible()
  }
  expect(asked).toEqual(['http://localhost:1/monitor/status'])

  await field.fill(other.origin)
  await press(page, 'Save')
  await expect(page.getByTestId('login-button')).toBeVisible()
  // Nothing of the old one reaches this device any more.
  expect(await service.records('device')).toEqual([])
  await other.close()
})

test('the licences of all that the app is made of can be read', async ({ page }) => {
  await openOverview(page, 'Kari')
  await press(page, 'About')
  await press(page, 'Third party libraries')
  const list = page.getByRole('dialog', { name: 'Third party libraries' })
  await expect(list.getByRole('link').first()).toBeVisible()
  await expect(list.getByText('react-navigation/native', { exact: true })).toBeVisible()
})

test('a user logs out after a question', async ({ page }) => {
  await openOverview(page, 'Ola')
  await press(page, 'Logg ut')
  await page.getByRole('alertdialog').getByRole('button', { name: 'NEI' }).click()
  await press(page, 'Logg ut')
  await page.getByRole('alertdialog').getByRole('button', { name: 'JA' }).click()
  await expect(page.getByTestId('login-button')).toBeVisible()
})

test('feedback keeps its answers when it fails, and goes out once', async ({ page, service }) => {
  await openOverview(page, 'Ola')
  await press(page, 'Gi tilbakemelding')
  await press(page, 'Kunne vært bedre')
  await page.getByRole('dialog').getByRole('button', { name: 'Gi tilbakemelding' }).click()

  const send = page.getByRole('button', { name: /^Send/ })
  await expect(send).toBeDisabled()
  await page.getByRole('checkbox', { name: 'Lønnsslipp' }).click()
  await page.getByRole('checkbox', { name: 'Timeliste' }).click()
  await page.getByRole('radio', { name: 'Nei takk' }).click()

  await service.rule({ method: 'POST', path: 'feedback', status: 500 })
  await send.click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Lukk' }).click()
  await send.dblclick()
  // The form closes by itself.
  await expect(page.getByRole('button', { name: /^Logg ut/ })).toBeVisible()

  const sent = (await service.requests()).filter(({ path }) => path === 'feedback')
  expect(sent.map(({ status }) => status)).toEqual([500, 201])
  const body = sent[1]!.body as { message: string; contactRequest: boolean }
  expect(body.contactRequest).toBe(false)
  expect(JSON.parse(body.message)).toMatchObject({
    role: 'NONE_OF_THE_ABOVE',
    modules: ['PAYSLIP', 'MODULE_TIMESHEET'],
    agreesToUserTest: false,
  })
})

import type { Page } from '@playwright/test'
import { TEXT, type TextEntry } from '../src/i18n/texts.ts'
import { atHome, signIn, typePin, unlock } from './signIn.ts'
import { expect, test } from './walk.ts'

// A change of the language is a request that every user can make. The texts stand in the old or in
// the new one meanwhile: a refused session is checked, which tells the old one again.
const saveLanguage = { method: 'PUT', path: 'employee/preferences/*' }
const changeLanguage = (page: Page) => page.getByRole('radio', { name: 'English' }).click()
const isUnchanged = (page: Page) =>
  expect(page.getByRole('radio', { name: 'Norsk', checked: true })).toBeEnabled()

const escape = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')
const either = ({ no, en }: TextEntry) => new RegExp(`${escape(no)}|${escape(en)}`)

const alertOf = (page: Page) => page.getByRole('alertdialog')

test.beforeEach(async ({ page }) => {
  await signIn(page, 'Ola')
  await page.getByRole('tab').last().click()
  await page.getByRole('button', { name: 'Innstillinger' }).click()
})

type Refusal = Record<string, unknown> & { status: number }

const refusals: [Refusal, TextEntry, TextEntry | RegExp][] = [
  [{ status: 400 }, TEXT.ERROR_TITLE, TEXT.ERROR_UNEXPECTED_MESSAGE],
  [
    { status: 401, code: 3000, developerMessage: 'No access' },
    TEXT.ERROR_UNAUTHORISED_TITLE,
    TEXT.ERROR_UNAUTHORISED_MESSAGE,
  ],
  [
    { status: 401, code: 3000, developerMessage: 'USER_EMAIL_NOT_CONFIRMED' },
    TEXT.ERROR_USER_EMAIL_NOT_CONFIRMED_TITLE,
    TEXT.ERROR_USER_EMAIL_NOT_CONFIRMED_MESSAGE,
  ],
  [
    { status: 401, code: 3000 },
    TEXT.ERROR_AUTHENTICATION_FAILED_TITLE,
    TEXT.ERROR_AUTHENTICATION_FAILED_MESSAGE,
  ],
  [{ status: 403 }, TEXT.ERROR_UNAUTHORISED_TITLE, TEXT.ERROR_UNAUTHORISED_MESSAGE],
  [{ status: 404 }, TEXT.ERROR_TITLE, TEXT.ERROR_NOT_FOUND_MESSAGE],
  [{ status: 409, code: 1 }, TEXT.ERROR_TITLE, TEXT.ERROR_REVISION_MESSAGE],
  [{ status: 409, code: 7000, message: 'Opptatt' }, TEXT.ERROR_TITLE, /^Opptatt$/],
  [{ status: 409, code: 7000 }, TEXT.ERROR_TITLE, TEXT.ERROR_OBJECT_EXISTS],
  [
    { status: 422, code: 18000, validationMessages: [{ message: 'A1' }, { message: 'B2' }] },
    TEXT.ERROR_TITLE,
    /A1\s+B2/,
  ],
  [{ status: 500, requestId: 'r-500' }, TEXT.ERROR_TITLE, /: r-500/],
  [{ status: 503, code: 1 }, TEXT.ERROR_TITLE, TEXT.ERROR_SERVER_UNAVAILABLE],
]

test('every refusal is told in its own words, and nobody is signed out', async ({
  page,
  service,
}) => {
  for (const [body, title, message] of refusals) {
    await service.rule({ ...saveLanguage, status: body.status, body: { code: 0, ...body } })
    await changeLanguage(page)
    await expect(alertOf(page).getByRole('heading')).toHaveText(either(title))
    const text = message instanceof RegExp ? message : either(message)
    await expect(alertOf(page).getByText(text)).toBeVisible()
    await alertOf(page).getByRole('button').last().click()
    await isUnchanged(page)
  }
})

test('a lost network is told by a banner until the next answer', async ({ page, service }) => {
  const banner = page.getByText(either(TEXT.ERROR_NETWORK_OUT))
  await service.rule({ ...saveLanguage, drop: true })
  await changeLanguage(page)
  await expect(banner).toBeVisible()
  await isUnchanged(page)
  await changeLanguage(page)
  await expect(banner).toBeHidden()
  await expect(alertOf(page)).toBeHidden()
})

test('a session that the service has ended is told, and leads to the login', async ({
  page,
  service,
}) => {
  const refusal = { status: 401, body: { status: 401, code: 3000 }, times: 0 }
  await service.rule({ ...saveLanguage, ...refusal })
  await service.rule({ path: 'token/session/>whoAmI', ...refusal })
  await changeLanguage(page)
  await expect(alertOf(page).getByRole('heading')).toHaveText(
    either(TEXT.ERROR_AUTHENTICATION_FAILED_TITLE),
  )
  await alertOf(page).getByRole('button').click()
  await expect(page.getByTestId('login-button')).toBeVisible()
})

test('a suspended company is told at home, without an alert', async ({ page, service }) => {
  const body = { status: 503, code: 1004 }
  await service.rule({ path: '*', status: 503, body, times: 0 })
  await changeLanguage(page)
  const told = page.getByText(either(TEXT.ACCOUNT_SUSPENDED_TITLE))
  await expect(told.filter({ visible: true })).toBeVisible()
  await expect(alertOf(page)).toBeHidden()
})

test('without a network the screen before stays, and one that fails says so', async ({ page }) => {
  let isOnline = false
  await page.route('**/AboutScreen*.js', route =>
    isOnline ? route.fulfill({ body: 'throw new Error()' }) : route.abort(),
  )
  // Else the script may be there already.
  await unlock(page)
  const about = page.getByRole('button', { name: /^Om/ })
  await page.getByRole('tab').last().click()
  await about.click()
  await expect(page.getByText(TEXT.ERROR_NETWORK_OUT.no)).toBeVisible()

  isOnline = true
  await about.click()
  await expect(page.getByText(TEXT.ERROR_MESSAGE_CRASH.no)).toBeVisible()
  await page.getByTestId('required_update_button').click()
  await typePin(page)
  await atHome(page)
})

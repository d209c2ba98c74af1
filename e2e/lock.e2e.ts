import { atHome, setPin, signIn, signOn, typePin } from './signIn.ts'
import { expect, test } from './walk.ts'

const NOW = '2026-03-11T09:00:00'

test.beforeEach(async ({ page, service }) => {
  await service.reset(NOW)
  await page.clock.install({ time: NOW })
})

test('five wrong codes ask for the password, and without it nobody gets in', async ({ page }) => {
  await signIn(page, 'Ola')
  for (const pin of ['0000', '1111', '2222', '3333']) {
    // Closing the app gives no further tries.
    await page.goto('/')
    await typePin(page, pin)
    await expect(page.getByText(/^Feil PIN-kode/)).toBeVisible()
  }
  await signOn(page, () => typePin(page, '4444'))

  // The sign-on service still knows Ola in this browser, but whoever this is has to show it.
  const opened = page.waitForEvent('popup')
  await page.getByTestId('login-button').click()
  await expect((await opened).locator('#password')).toBeVisible()
})

test('the next digit comes last, wherever the field was pressed', async ({ page }) => {
  await signIn(page, 'Ola')
  await page.goto('/')
  const field = page.getByTestId('hidden-pin-code-input')
  await expect(field).toBeFocused()
  await page.keyboard.type('12')
  const { x, y, height } = (await field.boundingBox())!
  await page.touchscreen.tap(x + 2, y + height / 2)
  await page.keyboard.press('Home')
  await page.keyboard.type('34')
  await atHome(page)
})

test('an app closed before its code was chosen asks for the password, then for a code', async ({
  page,
}) => {
  await page.goto('/')
  await signOn(page, () => page.getByTestId('login-button').click(), 'Ola')
  await page.getByRole('heading', { name: /^Aktiver PIN/ }).waitFor()

  await page.goto('/')
  await signOn(page, () => page.getByRole('button', { name: /brukernavn/ }).click(), 'Ola')
  await setPin(page)
  await atHome(page)
})

test('a session whose time has run out is renewed by one press', async ({ page, service }) => {
  const login = page.getByTestId('login-button')
  await page.goto('/')
  await login.waitFor()
  const today = { value: { expirationDate: NOW.slice(0, 10) } }
  await service.rule({ path: 'token/session/:createAppToken', merge: today })
  await signOn(page, () => login.click(), 'Ola')
  await setPin(page)

  await service.rule({ path: 'token/session/:createAppToken', delay: 2000 })
  await login.click()
  // The browser knows Ola and has closed its page again; the new tokens are still on their way.
  await page.waitForTimeout(1000)
  await expect(login).toBeDisabled()
  await atHome(page)
})

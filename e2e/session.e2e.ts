import { atHome, setPin, signIn, signOn, typePin, unlock } from './signIn.ts'
import { expect, test } from './walk.ts'

const NOW = '2026-03-11T09:00:00'

test.beforeEach(async ({ page, service }) => {
  await service.reset(NOW)
  await page.clock.install({ time: NOW })
})

const ok = { role: 'button', name: 'OK' } as const
const newTokens = 'token/session/:createAppToken'

test('one account leads straight to the PIN code, which lets the user in again', async ({
  page,
  service,
}) => {
  await signIn(page, 'Ola')
  // Whoever registers hours and has no reminder yet is given one, switched off.
  await expect
    .poll(async () => (await service.requests()).map(({ path }) => path))
    .toContain('/functions/getNotificationSettings')
  await unlock(page)
})

const failures = [
  { what: 'a cancelled sign-on', person: undefined },
  { what: 'a person without accounts', person: 'Tor', told: /^Vi fant ikke kontoen/ },
  { what: 'a suspended company', person: 'Hanne', told: /^Din konto er utilgjengelig/ },
  {
    what: 'an account list that is refused',
    person: 'Ola',
    told: /^Hvis du er innlogget med en annen/,
    rule: { path: 'token/employee/>withOrviaConnectLoginAccess', status: 500 },
  },
  { what: 'a token that never comes', person: 'Ola', rule: { path: newTokens, drop: true } },
  {
    what: 'rights that are refused',
    person: 'Ola',
    told: /^En uforutsett feil/,
    rule: { path: 'mobileapp/rightsInfo', status: 500, times: 2 },
  },
]

for (const { what, person, told, rule } of failures) {
  test(`after ${what} the next sign-in succeeds`, async ({ page, service }) => {
    const login = page.getByTestId('login-button')
    if (rule) await service.rule(rule)
    await page.goto('/')
    await signOn(page, () => login.click(), person)
    if (told) {
      await expect(page.getByText(told)).toBeVisible()
      await page
        .getByRole('alertdialog')
        .getByRole('button', { name: /^(OK|Lukk)$/ })
        .click()
    }
    await expect(login).toBeEnabled()

    await page.goto('/')
    const opened = page.waitForEvent('popup')
    await login.click()
    const popup = await opened
    // The sign-on service may still know the person, and close its page by itself.
    await popup
      .locator('[value="ola@demo.test"]')
      .click({ noWaitAfter: true })
      .catch(() => undefined)
    await expect(page.getByRole('heading', { name: /^Aktiver PIN/ })).toBeVisible()
  })
}

test('a suspended account that is offered first can be left out', async ({ page }) => {
  await page.goto('/')
  await signOn(page, () => page.getByTestId('login-button').click(), 'Rolf')
  const suspended = page.getByRole('checkbox', { name: /^Vintervåg/ })
  await suspended.click()
  await expect(suspended).toBeDisabled()
  await expect(page.getByRole(ok.role, ok)).toBeHidden()

  await page.getByRole('checkbox', { name: /^Nordvik/ }).click()
  await page.getByRole(ok.role, ok).click()
  await setPin(page)
  await atHome(page)
})

test('a PIN code counts only when it is repeated, and can be begun anew', async ({ page }) => {
  const submit = page.getByRole('button', { name: 'OK', disabled: false })
  await page.goto('/')
  await signOn(page, () => page.getByTestId('login-button').click(), 'Ola')
  const places = []
  for (const pin of ['1243', '1234']) {
    await typePin(page, pin)
    places.push(await submit.boundingBox())
    await submit.click()
  }
  await expect(page.getByText('De to PIN-kodene er ikke like.')).toBeVisible()
  // Whatever the steps say, their button stays under the finger.
  places.push(await page.getByRole('button', { name: 'OK' }).boundingBox())
  expect(places).toEqual([places[0], places[0], places[0]])

  await page.getByRole('button', { name: 'Tilbake' }).click()
  await setPin(page)
  await atHome(page)
  await unlock(page)
})

test('an app that is too old leads to the store and nowhere else', async ({ page, service }) => {
  await signIn(page, 'Ola')
  await service.change('remoteConfig', { min_version_android: '9.0.0', min_version_ios: '9.0.0' })
  await page.goto('/')
  await typePin(page)
  const update = page.getByTestId('required_update_button')
  await expect(update).toBeVisible()

  await page.evaluate(() => history.back())
  const opened = page.waitForEvent('popup')
  await update.click()
  await (await opened).close()
  await expect(page.getByTestId('required_update_screen')).toBeVisible()
})

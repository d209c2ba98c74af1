import type { Locator, Page } from '@playwright/test'
import { png } from '../service/kernel/png.ts'
import { control, press, readFailure } from './controls.ts'
import { atHome, leaveAndReturn, setPin, signIn, signOn, typePin } from './signIn.ts'
import { choosePlace } from './travels.ts'
import { expect, test } from './walk.ts'

const NOW = '2026-03-11T09:00:00'
const MINUTE = 60_000

test.use({
  permissions: ['camera', 'geolocation'],
  geolocation: { latitude: 59.91, longitude: 10.75 },
})

test.beforeEach(async ({ page, service }) => {
  await service.reset(NOW)
  await page.clock.install({ time: NOW })
})

test('five wrong codes ask for the password, and without it nobody gets in', async ({
  page,
  service,
}) => {
  await signIn(page, 'Ola')
  for (const pin of ['0000', '1111', '2222', '3333']) {
    // Closing the app gives no further tries.
    await page.goto('/')
    await typePin(page, pin)
    await expect(page.getByText(/^Feil PIN-kode/)).toBeVisible()
  }
  // Had Ola left the company, it would be refused each time.
  await service.rule({
    path: 'token/employee/:createOrviaConnectMobileAppEmployeeToken',
    status: 404,
  })
  await signOn(page, () => typePin(page, '4444'), 'Ola')
  await readFailure(page)
  await expect(control(page, /logge ut/, 'alertdialog')).toBeVisible()
  await press(page, 'AVBRYT')
  await signOn(page, () => press(page, /brukernavn/))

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
  const login = control(page, 'Logg inn')
  await page.goto('/')
  await login.waitFor()
  const today = { value: { expirationDate: NOW.slice(0, 10) } }
  await service.rule({ path: 'token/session/:createAppToken', merge: today })
  await signOn(page, () => login.click(), 'Ola')
  await setPin(page)
  await login.waitFor()
  // The browser knows Ola, so that whoever finds the phone could press it.
  await leaveAndReturn(page, 21 * MINUTE)
  await typePin(page)

  await service.rule({ path: 'token/session/:createAppToken', delay: 2000 })
  await login.click()
  // The browser knows Ola and has closed its page again; the new tokens are still on their way.
  await page.waitForTimeout(1000)
  await expect(login).toBeDisabled()
  await atHome(page)
})

test('going back from the lock leads out of the app', async ({ page }) => {
  await page.goto('about:blank')
  await signIn(page, 'Ola')
  for (let times = 0; times < 2; times++) await leaveAndReturn(page, 21 * MINUTE)
  await expect(page.getByTestId('hidden-pin-code-input')).toHaveCount(1)
  const back = () => page.evaluate(() => history.back())
  await back()
  await expect(page.getByText(/^Trykk igjen/)).toBeVisible()
  await back()
  await expect(page).toHaveURL('about:blank')
})

type Moment = {
  /** What the user does before they leave the app. */
  begin: (page: Page) => Promise<unknown>
  /** The request whose answer comes once the app is locked. */
  late?: string
  /** What is there again after the code. */
  back: (page: Page) => Locator
}

const moments: Record<string, Moment> = {
  'an invoice that is being sent': {
    begin: async page => {
      await press(page, 'Invoice module')
      await press(page, /Order no\. 14,/)
      await press(page, 'Next')
      await expect(page.getByTestId('laterButton')).toBeEnabled()
      await press(page, 'Send')
    },
    late: 'order/3003/:invoice',
    back: page => control(page, /Order no\. 12,/),
  },
  'a page of the web application that is being opened': {
    begin: async page => {
      await press(page, 'Profile Tab', 'tab')
      await press(page, 'Go to web')
    },
    late: 'token/login/:create',
    back: page => control(page, 'Go to web'),
  },
  'a trip that is being saved': {
    begin: async page => {
      await press(page, 'Travels and expenses module')
      await press(page, 'Create')
      await press(page, 'Mileage allowance')
      await expect(control(page, 'Departure from Oslo, Norge')).toBeVisible()
      await choosePlace(page, 'Destination', 'Hamar')
      await press(page, 'Next')
      await press(page, 'Next')
      await expect(page.getByText(/\d,\d\d NOK/)).toBeVisible()
      await press(page, 'Next')
    },
    late: 'travelExpense/mileageAllowance',
    back: page => control(page, /Hamar/),
  },
  'a question': {
    begin: async page => {
      await press(page, 'Invoice module')
      await press(page, /Order no\. 23,/)
      await control(page, /^Delete, /).press('Enter')
    },
    back: page => page.getByRole('alertdialog').getByRole('button', { name: 'YES' }),
  },
  'a sheet with what was typed': {
    begin: async page => {
      await press(page, 'Approval module')
      await press(page, 'Got it!')
      await press(page, /^Vouchers/, 'tab')
      await page.getByTestId('voucherRow').first().click()
      await press(page, 'Approve')
      await page.getByRole('dialog').getByRole('textbox').fill('Seen')
    },
    back: page => page.getByRole('dialog').getByText('Seen'),
  },
  'a payslip': {
    begin: async page => {
      await press(page, 'Payslip module')
      await page.getByTestId('payslip-card').first().click()
      await page.locator('canvas').waitFor()
    },
    back: page => page.getByRole('dialog').locator('canvas'),
  },
  'a photo that waits': {
    begin: async page => {
      await press(page, 'Camera Tab', 'tab')
      const chooser = page.waitForEvent('filechooser')
      await press(page, 'Pictures')
      await (
        await chooser
      ).setFiles({ name: 'taxi.png', mimeType: 'image/png', buffer: png(1, 60, 90) })
    },
    back: page => control(page, 'Edit picture'),
  },
}

/** What can be seen and used: not what lies hidden behind. */
const buttons = (page: Page) =>
  page.getByRole('button').and(page.locator(':not([inert] *)')).filter({ visible: true })

for (const [name, { begin, late, back }] of Object.entries(moments))
  test(`the lock holds back ${name}`, async ({ page, service }) => {
    await signIn(page, 'Kari')
    if (late) await service.rule({ path: late, delay: 3000 })
    const answer =
      late && page.waitForResponse(response => new URL(response.url()).pathname.endsWith(late))
    await begin(page)
    await leaveAndReturn(page, 21 * MINUTE)
    await answer
    // Time for what the answer would bring.
    await page.waitForTimeout(500)
    await expect(buttons(page)).toHaveText(['Login with username and password'])
    await typePin(page)
    await expect(back(page)).toBeVisible()
    expect(page.context().pages()).toHaveLength(1)
  })

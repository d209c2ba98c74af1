import { control, passExplanations, press, readFailure } from './controls.ts'
import { atHome, setPin, signInToBoth, signOn, typePin } from './signIn.ts'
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

test('shows no vacation of the former company, not even while the next one is out of reach', async ({
  page,
  service,
}) => {
  // Both companies let her plan vacation.
  await service.change('company', {
    id: 5200,
    modules: { moduleVacationBalance: true, moduleHolydayPlan: true },
  })
  await service.change('employee', { id: 205, flags: { vacationBalanceEnabledForEmployee: true } })
  for (const id of [105, 205]) {
    const { entitlements } = await service.records(`employee/${id}`)
    await service.change('employee', { id, entitlements: [...entitlements, 60] })
  }
  await service.add('allocated', { employee: 105, date: '2026-04-14', hours: 7.5, activity: 513 })

  await page.getByRole('tab').last().click()
  await press(page, /^Holidays/)
  await expect(control(page, /^Request for 1 day/)).toBeVisible()
  await press(page, 'Back')
  await service.rule({ path: 'timesheet/allocated', delay: 60_000, times: 0 })
  await press(page, 'Profile information')
  await press(page, /^Nordvik/)
  await expect(control(page, 'Profile information')).toContainText('Nordvik Kontor AS')
  await press(page, /^Holidays/)
  await expect(control(page, 'Holiday request')).toBeVisible()
  await expect(control(page, /^Request for 1 day/)).toHaveCount(0)
})

test('shows the hours saved in the next company, also when the home screen lies behind', async ({
  page,
  service,
}) => {
  await service.change('company', { id: 5200, timesheetSettings: { flexBalance: true } })
  await service.change('employee', { id: 205, flags: { hourBalanceEnabledForEmployee: true } })
  const latestSalary = { remunerationType: 'MONTHLY_WAGE' }
  await service.add('employment', {
    company: 5200,
    employee: 205,
    startDate: '2025-01-01',
    latestSalary,
  })
  await page.getByRole('tab').last().click()
  await press(page, 'Profile information')
  await press(page, /^Nordvik/)
  await expect(control(page, 'Profile information')).toContainText('Nordvik Kontor AS')
  await expect(control(page, /^Flexitime balance/)).toBeVisible()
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

test('whoever has gone on is not fetched back for accounts that come late', async ({
  page,
  service,
}) => {
  await press(page, 'Profile information')
  await press(page, 'Add/remove')
  await service.rule({ path: 'token/employee/>withOrviaConnectLoginAccess', delay: 2000 })
  const offer = page.waitForResponse(
    answer => answer.url().includes('LoginAccess') && answer.request().method() === 'PUT',
  )
  await press(page, 'Add account')
  await press(page, 'Back')
  await offer
  await page.waitForTimeout(500)
  await expect(control(page, 'Log out')).toBeVisible()
})

for (const isOpen of [false, true])
  test(`whoever has left the company whose session has run out ${isOpen ? 'in the open app' : 'before a start'} comes back to the other one`, async ({
    page,
    service,
  }) => {
    const question = control(page, 'Are you sure you want to log out?', 'alertdialog')
    await page.clock.fastForward(200 * 24 * 60 * 60_000)
    await service.remove('employee/105')
    if (isOpen) {
      await passExplanations(page)
      // On a busy machine what the home screen reads by itself ends the session before anything is pressed.
      await control(page, 'Payslip module')
        .click({ timeout: 5000 })
        .catch(() => {})
    } else {
      await page.goto('/')
      await typePin(page)
    }

    // The browser knows Ingrid still.
    await service.rule({
      path: 'token/employee/:createOrviaConnectMobileAppEmployeeToken',
      drop: true,
    })
    await press(page, 'Login')
    await expect(page.getByText(/^We lost contact/)).toBeVisible()
    await expect(question).toBeHidden()
    for (const answer of ['CANCEL', 'YES']) {
      await press(page, 'Login')
      await readFailure(page)
      await expect(question).toBeVisible()
      await press(page, answer)
    }
    // What the payslips' screen asked for was refused, and an alert about it has waited behind the lock.
    const alert = page.getByRole('alertdialog')
    await page.addLocatorHandler(alert, () => readFailure(page))
    const login = control(page, 'Logg inn')
    await login.waitFor()
    await signOn(page, () => login.click(), 'Ingrid')
    await press(page, 'OK')
    await setPin(page)
    await expect(control(page, 'Profile information')).toContainText('Nordvik Kontor AS')
  })

import { control, openHours, passExplanations, press, pressOn, readFailure } from './controls.ts'
import { signInToBoth } from './signIn.ts'
import { expect, test } from './walk.ts'

const NOW = '2026-03-11T09:00:00'
const TODAY = '2026-03-11'
/** Ingrid in Fjellvik, and in Nordvik. */
const FJELLVIK = 105
const NORDVIK = 205

test.describe.configure({ timeout: 120_000 })
// The service writes the times of its own machine.
test.use({ timezoneId: Intl.DateTimeFormat().resolvedOptions().timeZone })

const tokens = { path: 'token/session/:createAppToken' }

test.beforeEach(async ({ page, service }) => {
  await service.reset(NOW)
  await page.clock.install({ time: new Date(NOW) })
  // The session in Nordvik ends tomorrow.
  await service.rule(tokens)
  await service.rule({ ...tokens, merge: { value: { expirationDate: '2026-03-12' } } })
  await signInToBoth(page)
  // Both accounts are registered for messages by then.
  await expect.poll(async () => (await service.records('device')).length).toBe(2)
})

test('a notification for another company leads there, once the save that is on has ended', async ({
  page,
  service,
}) => {
  const profile = control(page, 'Profile information')
  const message = page.getByRole('status').getByText('PAYSLIP')
  const payslip = page.getByRole('heading', { name: 'My salary' })
  await openHours(page)

  // The entry is there by then, but not yet the hours that it stands for.
  await service.rule({ method: 'POST', path: 'timesheet/timeClock', delay: 2000 })
  await service.push(NORDVIK, 'SALARY', 'PAYSLIP')
  await message.waitFor()
  await press(page, 'Save')
  await pressOn(message)
  await expect(payslip).toBeVisible()
  const [entry] = await service.records(`entry?employee=${FJELLVIK}&date=${TODAY}`)
  expect(entry).toMatchObject({ hours: 1 })

  // Above the home screen, and with nothing of the other company beside it.
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await press(page, 'Back')
  await expect(profile).toContainText('Nordvik Kontor AS')
  await expect(page.getByRole('button', { name: 'Register hours' })).toHaveCount(0)

  // The service is gone: the switch leads back.
  await passExplanations(page)
  await service.rule({ path: 'token/session/>whoAmI', drop: true })
  await service.push(FJELLVIK, 'SALARY', 'PAYSLIP')
  await pressOn(message)
  await expect(page.getByText(/^We lost contact/)).toBeVisible()
  await expect(profile).toContainText('Nordvik Kontor AS')
})

test('another company is asked before anything of this one is left', async ({ page, service }) => {
  const comment = control(page, 'Comment', 'textbox')
  const login = control(page, 'Login')
  const message = page.getByRole('status').getByText('PAYSLIP')
  const openMessage = async () => {
    await service.push(NORDVIK, 'SALARY', 'PAYSLIP')
    await message.click()
  }
  await openHours(page)
  await comment.fill('Half')

  // The save that is on fails, and what was typed is asked about.
  await service.rule({ method: 'POST', path: 'timesheet/entry', delay: 2000, status: 500 })
  await service.push(NORDVIK, 'SALARY', 'PAYSLIP')
  await message.waitFor()
  await press(page, 'Save')
  await pressOn(message)
  await readFailure(page)
  await press(page, 'CANCEL')
  await expect(comment).toHaveValue(/Half/)

  // It takes its time, and the user changes their mind.
  await service.rule({ path: 'token/session/>whoAmI', delay: 3000 })
  await openMessage()
  await expect(control(page, /^Nordvik/)).toHaveAttribute('aria-busy', 'true')
  await page.goBack()
  await page.waitForTimeout(3000)
  await expect(comment).toHaveValue(/Half/)

  await service.rule({ path: 'token/session/>whoAmI', drop: true })
  await openMessage()
  await expect(page.getByText(/^We lost contact/)).toBeVisible()
  await expect(comment).toHaveValue(/Half/)

  // Its session has run out, which locks nobody out of this one.
  await page.clock.fastForward(24 * 60 * 60 * 1000)
  await openMessage()
  await expect(login).toBeVisible()
  await press(page, 'Back')
  await expect(comment).toHaveValue(/Half/)
  await openMessage()
  await login.click()
  await press(page, 'YES')
  // An introduction may come above it.
  const profile = page.getByRole('button', { name: 'Profile information', includeHidden: true })
  await expect(profile.last()).toContainText('Nordvik Kontor AS')
})

test('a photo that waits in the camera stays there when a notification leads to another company', async ({
  page,
  context,
  service,
}) => {
  await context.grantPermissions(['camera'])
  await passExplanations(page)
  await press(page, 'Expense')
  await press(page, 'Take picture')
  await expect(control(page, 'Continue')).toBeVisible()
  await service.push(NORDVIK, 'SALARY', 'PAYSLIP')
  await page.getByRole('status').getByText('PAYSLIP').click()
  await expect(page.getByRole('heading', { name: 'My salary' })).toBeVisible()
  // The next press would hand it in to Nordvik.
  await press(page, 'Back')
  await expect(control(page, 'Profile information')).toContainText('Nordvik Kontor AS')
  await press(page, 'Camera Tab', 'tab')
  await expect(control(page, 'Edit picture')).toBeVisible()
})

test('a notification leads to a list that is open already, which then shows what is new', async ({
  page,
  service,
}) => {
  await press(page, 'Time sheet module')
  await press(page, 'Close')
  await expect(page.getByText('Day: 0h')).toBeVisible()
  await service.add('entry', { employee: FJELLVIK, date: TODAY, hours: 3, activity: 511 })
  await service.push(FJELLVIK, 'HOURLIST', 'DAILY_TIMESHEET_NOTIFICATION')
  await page.getByText('HOURLIST').click()
  await expect(page.getByText('Day: 3h')).toBeVisible()
})

test('the history that is open for one company marks nothing as read in the next', async ({
  page,
  service,
}) => {
  const open = async (employee: number, title: string) => {
    const date = `${TODAY}T08:00:00`
    await service.add('notification', { employee, title, date, category: 'BANK', type: title })
    await service.push(employee, 'BANK', title)
    await page.getByRole('status').getByText(title).click()
    await expect(control(page, new RegExp(`^${title}, `))).toBeVisible()
  }
  await open(FJELLVIK, 'RECONCILIATION_READY')
  await open(NORDVIK, 'PAYMENT_CANCELLED')
  await expect(page.getByText('RECONCILIATION_READY')).toHaveCount(0)
  expect(await service.records(`readCursor?employee=${NORDVIK}`)).toEqual([])
})

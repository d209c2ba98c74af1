import type { Page } from '@playwright/test'
import { control, press, readFailure } from './controls.ts'
import { signIn, typePin } from './signIn.ts'
import { expect, test } from './walk.ts'

const NOW = '2026-03-11T09:00:00'
const KARI = 101

test.describe.configure({ timeout: 120_000 })

test.beforeEach(async ({ page, service }) => {
  await service.reset(NOW)
  await page.clock.install({ time: new Date(NOW) })
  await signIn(page, 'Kari')
  await page.getByRole('tab').last().click()
  await press(page, /^Holidays/)
})

const pick = (page: Page, day: string) => press(page, new RegExp(`^\\w+ ${day}$`))

async function turnTo(page: Page, month: string) {
  while (!(await page.getByRole('heading', { name: month }).isVisible()))
    await page
      .getByRole('dialog')
      .getByRole('button', { name: /20\d\d$/ })
      .nth(1)
      .click()
}

test('vacation is requested, changed and withdrawn, each day once', async ({ page, service }) => {
  const held = async () =>
    (await service.records(`allocated?employee=${KARI}`))
      .filter(({ date }: { date: string }) => date > '2026-03-11' && date < '2026-04-10')
      .map(({ date, hours }: { date: string; hours: number }) => `${date}: ${hours}`)
      .sort()

  const lostContact = page.getByText(/^We lost contact/)
  const posting = { method: 'POST', path: 'timesheet/allocated/list' }
  const deleting = { method: 'DELETE', path: 'timesheet/allocated/*' }

  await press(page, 'Holiday request')
  await pick(page, '24. March 2026')
  await pick(page, '27. March 2026')
  await service.rule({ ...posting, status: 500 })
  await press(page, 'Request 4 days')
  await readFailure(page)
  await service.rule({ ...posting, loseAnswer: true })
  await press(page, 'Request 4 days')
  await lostContact.waitFor()
  await press(page, 'Request 4 days')
  await press(page, /^Request for 4 days/)
  await expect(lostContact).toBeHidden()
  expect(await held()).toEqual([24, 25, 26, 27].map(day => `2026-03-${day}: 7.5`))

  // A new end; the old one can't be deleted at first.
  await pick(page, '25. March 2026')
  await pick(page, '26. March 2026')
  await pick(page, '30. March 2026')
  await service.rule({ ...deleting, status: 500 })
  await press(page, 'Save')
  await readFailure(page)
  await press(page, 'Save')
  // The day that is gone has left the list, too: its card has moved the others.
  await expect(page.getByRole('button', { name: /^Request for/ })).toHaveCount(4)
  await press(page, /^Request for 3 days/)
  expect(await held()).toEqual(['26', '27', '30'].map(day => `2026-03-${day}: 7.5`))

  await service.rule({ ...deleting, loseAnswer: true })
  await press(page, 'Delete')
  await lostContact.waitFor()
  await press(page, 'Delete')
  await expect(page.getByRole('button', { name: /^Request for 3 days/ })).toHaveCount(0)
  expect(await held()).toEqual([])

  // From the overview the vacation is opened again, also after a look at the hours.
  await press(page, 'Hours', 'radio')
  await press(page, 'Back')
  await press(page, /^Holidays/)
  await expect(control(page, 'Holiday request')).toBeVisible()
})

test('holidays cost no day off, also across New Year, and approved days stay', async ({
  page,
  service,
}) => {
  // A request goes as a whole, whichever month is in view.
  const may = control(page, /^Request for 2 days/)
  await may.click()
  await turnTo(page, 'August 2026')
  await press(page, 'Delete')
  await expect(may).toHaveCount(0)

  await press(page, 'Holiday request')
  await turnTo(page, 'April 2026')
  await pick(page, '1. April 2026')
  await pick(page, '8. April 2026')
  await expect(control(page, 'Request 3 days')).toBeVisible()
  await pick(page, '8. April 2026')

  // From the 4th to the 8th the days are approved.
  await pick(page, '30. April 2026')
  await turnTo(page, 'May 2026')
  await expect(page.getByRole('button', { name: /^Monday 4. May 2026$/ })).toBeDisabled()
  await pick(page, '11. May 2026')
  await expect(control(page, 'Request 1 day')).toBeVisible()
  await pick(page, '2. May 2026')
  await pick(page, '2. May 2026')
  await turnTo(page, 'December 2026')
  await pick(page, '23. December 2026')
  await turnTo(page, 'January 2027')
  await pick(page, '4. January 2027')
  await press(page, 'Request 7 days')
  await expect(page.getByRole('button', { name: /^Request for/ }).last()).toBeVisible()
  const days = await service.records(`allocated?employee=${KARI}`)
  expect(days.filter(({ date }: { date: string }) => date > '2026-12').length).toBe(7)
})

test('what was decided at the desk is read at each opening, in the figures and in the list', async ({
  page,
  service,
}) => {
  const may = control(page, /^Request for 2 days/)
  const requested = page.getByText(/^\d requested$/)
  await expect(may).toContainText('Awaiting approval')
  await expect(requested).toHaveText('2 requested')
  await press(page, 'Back')
  await service.change(`allocated?employee=${KARI}&isApproved=false`, { isApproved: true })
  await press(page, /^Holidays/)
  await expect(requested).toHaveText('0 requested')
  await expect(page.getByText('Awaiting approval')).toBeHidden()
})

test('a request that is approved while its list is open stays approved', async ({
  page,
  service,
}) => {
  const may = control(page, /^Request for 2 days/)
  await expect(may).toContainText('Awaiting approval')
  await service.change(`allocated?employee=${KARI}&isApproved=false`, { isApproved: true })
  await may.click()
  await expect(control(page, 'Delete')).toBeEnabled()
  await expect(control(page, 'Save')).toBeDisabled()
  await press(page, 'Delete')
  await expect(may).toContainText('Approved')
})

test('who may not read the working hours asks for days of eight hours', async ({
  page,
  service,
}) => {
  await service.rule({ path: 'mobileapp/workingHours', status: 403, times: 0 })
  await press(page, 'Holiday request')
  await pick(page, '24. March 2026')
  await press(page, 'Request 1 day')
  await expect(page.getByRole('dialog')).toBeHidden()
  const [day] = await service.records(`allocated?employee=${KARI}&date=2026-03-24`)
  expect(day.hours).toBe(8)
})

test('what a tunnel has kept back of the vacation comes behind it', async ({
  page,
  context,
  service,
}) => {
  for (const path of ['activity/query', 'employee/entitlement'])
    await service.rule({ path, drop: true, times: 0 })
  await page.reload()
  await typePin(page)
  await page.getByRole('tab').last().click()
  await press(page, /^Holidays/)
  await expect(page.getByText('– remaining')).toBeVisible()
  await expect(control(page, 'Holiday request')).toBeHidden()

  await context.setOffline(true)
  await service.clearRules()
  await context.setOffline(false)
  await expect(page.getByText('12 remaining')).toBeVisible()
  await expect(control(page, 'Holiday request')).toBeVisible()
})

test('a company without an activity for vacation says so', async ({ page, service }) => {
  await service.rule({ path: 'activity/query', body: { values: [] }, times: 0 })
  await page.reload()
  await typePin(page)
  await page.getByRole('tab').last().click()
  await press(page, /^Holidays/)
  await press(page, 'Holiday request')
  await expect(page.getByText(/the function is not activated in the account/)).toBeVisible()
})

test.describe('where the clocks change at midnight', () => {
  test.use({ timezoneId: 'Africa/Cairo' })

  test('a vacation from that day on keeps its last day', async ({ page }) => {
    await press(page, 'Holiday request')
    await turnTo(page, 'April 2026')
    await pick(page, '24. April 2026')
    await pick(page, '29. April 2026')
    await expect(control(page, 'Request 4 days')).toBeVisible()
  })
})

import type { Page } from '@playwright/test'
import { pressOn } from './controls.ts'
import type { ServiceControl } from './serviceControl.ts'
import { leaveAndReturn, signIn, signInToBoth, typePin } from './signIn.ts'
import { expect, test } from './walk.ts'

const ACCOUNTS = 'report/19977/:render'

async function setClock(page: Page, service: ServiceControl, now: string) {
  await service.reset(now)
  await page.clock.install({ time: now })
}

const openReview = (page: Page) => page.getByRole('button', { name: 'Company review' }).click()

async function start(page: Page, service: ServiceControl, now: string) {
  await setClock(page, service, now)
  await signIn(page, 'Kari')
  await openReview(page)
}

const mode = (page: Page, name: 'Month' | 'YTD') => page.getByRole('radio', { name }).click()
const back = (page: Page) =>
  page.getByTestId('HeaderBackButton').filter({ visible: true }).last().click()
const month = (page: Page, name: string) =>
  page.getByRole('radio', { name: new RegExp(`^${name}`) })
const seen = (page: Page, text: string | RegExp) =>
  expect(page.getByText(text, { exact: true }).filter({ visible: true }).first()).toBeVisible()

async function showsTopLists(page: Page, period: string, best: string) {
  await page.getByRole('button', { name: 'Top lists' }).click()
  await seen(page, `Top lists ${period}`)
  await expect(page.getByTestId('topListItem').first()).toContainText(best)
  await back(page)
  await seen(page, 'Company review')
}

test('a month is shown as the ledger has it, against another', async ({ page, service }) => {
  await start(page, service, '2026-12-17T09:00:00')
  await seen(page, 'Operating profit/loss November 2026')
  // 22 percent above the ledger's base, and 11 percent a year before.
  await seen(page, '316,590')
  await seen(page, '10 % compared with November 2025')
  for (const amount of [
    '1,262,700',
    '40,260',
    '1,302,960',
    '549,000',
    '363,560',
    '21,960',
    '986,370',
  ])
    await seen(page, amount)

  await page.getByRole('button', { name: 'Settings' }).click()
  await page.getByRole('radio', { name: 'Last month' }).click()
  await page.keyboard.press('Escape')
  await seen(page, 'Status quo compared to October 2026')

  await month(page, 'July 2026').click()
  await seen(page, '50 % compared with June 2026')
  await showsTopLists(page, 'July 2026', '200,000')
  await expect(month(page, 'July 2026')).toBeChecked()
})

test('cards and top lists tell the month of the cursor', async ({ page, service }) => {
  await start(page, service, '2026-12-17T09:00:00')
  // The lists cover the graph's year, whatever month the columns show.
  await month(page, 'December 2025').click()
  await mode(page, 'YTD')
  const cursor = page.getByRole('slider', { name: 'Operating profit/loss' })
  const place = async () => {
    await cursor.scrollIntoViewIfNeeded()
    const { x, y } = (await cursor.boundingBox())!
    return { x: x + 10, y: y + 10 }
  }
  const dragTo = async (to: number) => {
    const { x, y } = await place()
    await page.mouse.move(x, y)
    await page.mouse.down()
    await page.mouse.move(to, y, { steps: 5 })
    await page.mouse.up()
  }
  const scrollFrom = async (x: number, y: number) => {
    const hand = await page.context().newCDPSession(page)
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: object[]) =>
      hand.send('Input.dispatchTouchEvent', { type, touchPoints: touchPoints as never })
    await touch('touchStart', { x, y })
    for (const moved of [10, 30, 60, 90]) await touch('touchMove', { x, y: y - moved })
    await touch('touchEnd')
  }
  const shows = async (period: string, lastYear: string, result: string, revenues: string) => {
    await expect(cursor).toHaveAttribute('aria-valuetext', new RegExp(`^${period}: ${result}`))
    await seen(page, `Operating profit/loss ${period}`)
    await seen(page, new RegExp(`compared with ${lastYear}$`))
    await seen(page, result)
    await seen(page, revenues)
  }
  await shows('Jan-Nov 2026', 'Jan-Nov 2025', '3,211,312', '13,216,500')
  await showsTopLists(page, 'Jan-Nov 2026', '2,200,000')

  await dragTo(-50)
  await shows('Jan 2026', 'Jan 2025', '293,235', '1,206,840')
  await showsTopLists(page, 'Jan 2026', '200,000')
  await dragTo(500)
  await shows('Jan-Nov 2026', 'Jan-Nov 2025', '3,211,312', '13,216,500')

  await page.touchscreen.tap(160, (await place()).y)
  await shows('Jan-May 2026', 'Jan-May 2025', '1,492,125', '6,141,000')
  await scrollFrom(300, (await place()).y)
  await shows('Jan-May 2026', 'Jan-May 2025', '1,492,125', '6,141,000')
  await cursor.press('ArrowLeft')
  await shows('Jan-Apr 2026', 'Jan-Apr 2025', '1,188,510', '4,891,440')
  await showsTopLists(page, 'Jan-Apr 2026', '800,000')
})

test('a year that ends while its curve is open leaves an empty one', async ({ page, service }) => {
  await start(page, service, '2027-01-31T23:50:00')
  await mode(page, 'YTD')
  await seen(page, 'Operating profit/loss Jan-Dec 2026')
  await page.clock.fastForward('15:00')
  await seen(page, /^Unfortunately, there are no numbers to show/)
  await mode(page, 'Month')
  await seen(page, 'Operating profit/loss December 2026')
})

test('a month that has ended behind the lock is shown after it', async ({ page, service }) => {
  await start(page, service, '2026-12-17T09:00:00')
  await seen(page, 'Operating profit/loss November 2026')
  await leaveAndReturn(page, 20 * 24 * 60 * 60 * 1000)
  await typePin(page)
  await seen(page, 'Operating profit/loss December 2026')
})

test("a failed read shows no figures, least of all another company's", async ({
  page,
  service,
}) => {
  await setClock(page, service, '2026-12-17T09:00:00')
  await service.change('employee/105', { flags: { userIsAuthCompanyAccountingReports: true } })
  await service.change('employee/205', { flags: { userIsAuthCompanyAccountingReports: true } })
  await signInToBoth(page)
  await openReview(page)
  await seen(page, '316,590')

  await back(page)
  await page.getByRole('button', { name: 'Profile information' }).click()
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /^Nordvik/ })
    .click()
  await seen(page, 'Nordvik Kontor AS')
  await service.rule({ path: ACCOUNTS, status: 500 })
  await openReview(page)
  await page.getByRole('alertdialog').getByRole('button', { name: 'Close' }).click()
  const refresh = page.getByRole('button', { name: /Swipe down to refresh/ })
  await mode(page, 'YTD')
  await expect(refresh).toBeVisible()
  await refresh.click()
  await seen(page, /^Unfortunately, there are no numbers to show/)
})

test('feedback keeps its input when it is refused, and is asked for once', async ({
  page,
  service,
}) => {
  await start(page, service, '2026-12-17T09:00:00')
  const invitation = page.getByRole('button', { name: 'Give feedback' })
  await pressOn(invitation)
  const sheet = page.getByRole('dialog', { name: 'Give feedback' })
  const send = sheet.getByRole('button', { name: 'Send' })
  await expect(send).toBeDisabled()
  await sheet.getByRole('slider').fill('4')
  await sheet.getByRole('textbox').fill('Clear!')
  await service.rule({ path: 'feedback', status: 500 })
  await pressOn(send)
  await page.getByRole('alertdialog').getByRole('button', { name: 'Close' }).click()
  await send.dblclick()
  await expect(sheet).toBeHidden()
  await expect(invitation).toBeHidden()

  const sent = (await service.requests()).filter(({ path }) => path === 'feedback')
  expect(sent.map(({ status }) => status)).toEqual([500, 201])
  expect(sent[1]!.body).toMatchObject({ pageTitle: 'company_review', contactRequest: '' })
  const { message } = sent[1]!.body as { message: string }
  expect(message).toMatch(/^{"score":4,"comment":"Clear!","appVersion":".*"}$/)
})

import type { Page } from '@playwright/test'
import { pressOn } from './controls.ts'
import { atHome, leaveAndReturn, setPin, signIn, signOn, typePin, unlock } from './signIn.ts'
import { expect, test } from './walk.ts'

/** A Wednesday, so that there is work to log. */
const NOW = '2026-03-11T09:00:00'

test.beforeEach(async ({ page, service }) => {
  await service.reset(NOW)
  await page.clock.install({ time: new Date(NOW) })
})

/** What a screen reader calls the controls in front, in their order. */
const namesOf = (page: Page, role: 'button' | 'tab' | 'switch') =>
  page
    .getByRole(role)
    .filter({ visible: true })
    .evaluateAll(controls => controls.map(control => control.getAttribute('aria-label')))

/** Texts that don't fit their place. */
const cutTexts = (page: Page) =>
  page
    .locator('[dir=auto]')
    .evaluateAll(texts =>
      texts
        .filter(({ scrollWidth, clientWidth }) => scrollWidth > clientWidth)
        .map(({ textContent }) => textContent),
    )

/** For somebody who has a choice of companies. */
async function signInToDefaultAccount(page: Page, person: string) {
  await page.goto('/')
  // The second button stands where the first one was.
  await signOn(page, () => pressOn(page.getByTestId('login-button')), person)
  await pressOn(page.getByRole('button', { name: 'OK', disabled: false }))
  await setPin(page)
  await atHome(page)
}

type Home = {
  person: string
  /** On the bar, before the button that offers more. */
  actions?: string[]
  /** Behind that button. */
  offered?: string[]
  modules?: string[]
  hasCamera?: boolean
}

const TIMESHEET = 'Timelistemodulen'
const TRAVELS = 'Modulen for reiser og utlegg'
const PAYSLIP = 'Lønnsslippmodulen'
const HOURS = { actions: ['Timer'], offered: ['Stemplingsur', 'Timer'], modules: [TIMESHEET] }

const homes: Home[] = [
  {
    person: 'Kari',
    actions: ['Expense', 'Hours', 'Send voucher'],
    offered: [
      'Invoice',
      'Expense',
      'Time clock',
      'Hours',
      'Send voucher',
      'Send document',
      'Mileage',
    ],
    modules: [
      'Company review module',
      'Time sheet module',
      'Invoice module',
      'Approval module',
      'Bank module',
      'Travels and expenses module',
      'Project module',
      'Payslip module',
    ],
    hasCamera: true,
  },
  {
    person: 'Ola',
    actions: ['Utlegg', 'Timer'],
    offered: ['Utlegg', 'Stemplingsur', 'Timer', 'Kjøring'],
    modules: [TIMESHEET, TRAVELS, PAYSLIP],
    hasCamera: true,
  },
  { person: 'Per', modules: [PAYSLIP] },
  { person: 'Liv', modules: ['Bedriftspulsen-modulen', TIMESHEET, TRAVELS, 'Prosjektmodulen'] },
  {
    person: 'Ingrid',
    actions: ['Expense', 'Hours'],
    offered: ['Invoice', 'Expense', 'Time clock', 'Hours', 'Mileage'],
    modules: [
      'Time sheet module',
      'Invoice module',
      'Approval module',
      'Travels and expenses module',
      'Project module',
      'Payslip module',
    ],
    hasCamera: true,
  },
  { person: 'Nils', hasCamera: true },
  {
    person: 'Eva',
    actions: ['Send bilag'],
    offered: ['Send bilag', 'Send dokument'],
    modules: ['Bedriftspulsen-modulen'],
    hasCamera: true,
  },
  { person: 'Jonas', modules: ['Godkjenningsmodulen', 'Bankmodulen'] },
  { person: 'Mona', ...HOURS },
  { person: 'Geir' },
  { person: 'Siri', ...HOURS },
]

for (const { person, actions = [], offered = [], modules = [], hasCamera } of homes)
  test(`${person} finds the modules, tabs and quick actions of their rights`, async ({ page }) => {
    await page.setViewportSize({ width: 320, height: 640 })
    if (person === 'Ingrid') await signInToDefaultAccount(page, person)
    else await signIn(page, person)
    const add = person === 'Ingrid' || person === 'Kari' ? 'Add' : 'Legg til'

    const header = 3
    await expect
      .poll(async () => (await namesOf(page, 'button')).slice(header))
      .toEqual([...actions, ...(offered.length ? [add] : []), ...modules])
    expect(await namesOf(page, 'tab')).toHaveLength(hasCamera ? 3 : 2)
    expect(await cutTexts(page)).toEqual([])
    if (!modules.length) await expect(page.getByText('Her var det ikke mye å se')).toBeVisible()
    if (!offered.length) return

    await page.getByRole('button', { name: add, exact: true }).click()
    await expect.poll(() => namesOf(page, 'switch')).toEqual(offered)
    expect(await cutTexts(page)).toEqual([])
  })

const TIMESHEET_CARD = { name: 'Time sheet module' }

test('the home screen stands before its counts, and stays in place when they come', async ({
  page,
}) => {
  await signIn(page, 'Kari')
  let answer = () => {}
  const isAnswered = new Promise<void>(resolve => (answer = resolve))
  await page.route('**/getAppModulesData', async route => {
    await isAnswered
    await route.continue()
  })
  await unlock(page)

  const cards = page.getByRole('button', { name: /module$/ })
  /** Of the cards' names, and with them of the cards. */
  const places = () =>
    cards.evaluateAll(all =>
      all.map(card => card.querySelector('[dir=auto]')?.getBoundingClientRect().top),
    )
  await expect(cards).toHaveCount(8)
  const before = await places()
  await expect(page.getByText('12 not invoiced')).toBeHidden()
  await expect(page.getByText('No hours registered today')).toBeHidden()

  answer()
  await expect(page.getByText('12 not invoiced')).toBeVisible()
  await expect(page.getByText('No hours registered today')).toBeVisible()
  expect(await places()).toEqual(before)
})

test('counts that fail are left out, and nobody is bothered', async ({ page, service }) => {
  await signIn(page, 'Kari')
  await service.rule({ path: '/functions/getAppModulesData', status: 500, times: 0 })
  await unlock(page)

  await expect
    .poll(async () => (await service.requests()).some(({ status }) => status === 500))
    .toBe(true)
  await expect(page.getByText('See the result for February')).toBeVisible()
  await expect(page.getByText('No hours registered today')).toBeHidden()
  await expect(page.getByRole('alertdialog')).toBeHidden()
})

test('hours logged on the home screen are counted at once', async ({ page }) => {
  await signIn(page, 'Kari')
  await expect(page.getByRole('button', TIMESHEET_CARD)).toContainText('No hours registered today')

  await page.getByRole('button', { name: 'Hours', exact: true }).click()
  await page.getByRole('button', { name: '7h 30m' }).click()
  await page.getByRole('button', { name: 'Save' }).click()
  await expect(page.getByRole('button', TIMESHEET_CARD)).toContainText('7.5 hours registered today')
})

test('quick actions stay as they were chosen', async ({ page }) => {
  await signIn(page, 'Kari')
  await page.getByRole('button', { name: 'Add', exact: true }).click()
  await page.getByRole('switch', { name: 'Mileage' }).click()
  await page.getByRole('switch', { name: 'Expense' }).click()
  await page.getByRole('button', { name: 'Close' }).click()

  const actions = async () => (await namesOf(page, 'button')).slice(3, 7)
  const chosen = ['Hours', 'Send voucher', 'Mileage', 'Add']
  await expect.poll(actions).toEqual(chosen)
  await unlock(page)
  await expect.poll(actions).toEqual(chosen)
})

test('a tab and a module lead back to the home screen', async ({ page, service }) => {
  await service.rule({ path: 'document/*', status: 500 })
  await signIn(page, 'Kari')
  const tabs = page.getByRole('tablist').filter({ visible: true })

  await page.getByRole('button', { name: 'Payslip module' }).click()
  await expect(page.getByRole('heading', { name: 'Payslip' })).toBeVisible()
  await expect(tabs).toBeHidden()
  await page.goBack()
  await expect(tabs).toBeVisible()

  await page.getByRole('tab').nth(1).click()
  await expect(page.getByText('We need your permission')).toBeVisible()
  await page.getByRole('button', { name: 'Close' }).click()
  await expect(page.getByRole('button', TIMESHEET_CARD)).toBeVisible()

  // The profile picture that failed was tried again at the first return, and stood at the second.
  const pictures = (await service.requests()).filter(({ path }) => path.startsWith('document/'))
  expect(pictures.map(({ status }) => status)).toEqual([500, 200])
})

test('the keyboard passes over the tab that lies behind', async ({ page }) => {
  await signIn(page, 'Kari')
  const tab = page.getByRole('tab')
  await tab.last().click()
  await page.getByRole('button', { name: 'Log out' }).waitFor()
  const home = page.getByRole('button', { ...TIMESHEET_CARD, includeHidden: true })
  await home.focus()
  await expect(home).not.toBeFocused()

  await tab.first().click()
  await home.focus()
  await expect(home).toBeFocused()
})

test('an app that was left open for days goes on with the new day', async ({ page, service }) => {
  await signIn(page, 'Ola')
  await page.getByRole('tab').last().click()
  const hours = page.getByRole('button', { name: /^Timer/ }).filter({ visible: true })
  await expect(hours).toHaveText(/uke 11$/)
  await page.getByRole('tab').first().click()
  await page.getByRole('button', { name: 'Legg til', exact: true }).click()
  await page.getByRole('switch', { name: 'Stemplingsur' }).click()
  await page.getByRole('button', { name: 'Lukk' }).click()

  await leaveAndReturn(page, 6 * 24 * 60 * 60 * 1000)
  await typePin(page)
  await page.getByRole('button', { name: 'Stemplingsur', exact: true }).click()
  await page.getByRole('button', { name: /^Start/ }).click()
  await expect(page.getByRole('button', { name: 'Stopp stemplingsur' })).toBeVisible()
  const clocks = (await service.requests()).filter(({ path }) => path.endsWith(':start'))
  expect(clocks.map(({ query }) => query.date)).toEqual(['2026-03-17'])
  await page.getByRole('tab').last().click()
  await expect(hours).toHaveText(/uke 12$/)
})

test('a suspended company has no tabs until the service lets it in again', async ({
  page,
  service,
}) => {
  await signIn(page, 'Kari')
  await service.change('company/5094', { isSuspended: true })
  await page.goto('/')
  await typePin(page)
  await expect(page.getByText('Come back later')).toBeVisible()
  await expect(page.getByRole('tablist').filter({ visible: true })).toBeHidden()

  await service.change('company/5094', { isSuspended: false })
  await leaveAndReturn(page)
  await expect(page.getByRole('button', TIMESHEET_CARD)).toBeVisible()
  await atHome(page)
})

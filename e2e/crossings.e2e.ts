import type { Locator, Page } from '@playwright/test'
import { control, openHours, passExplanations, press } from './controls.ts'
import type { ServiceControl } from './serviceControl.ts'
import { leaveAndReturn, signIn, typePin } from './signIn.ts'
import { expect, test } from './walk.ts'

// Whoever has a half-filled form in front is crossed by something else. What was typed is there on the
// way back, and nobody was moved.

const NOW = '2026-03-11T09:00:00'
const MINUTE = 60_000
const KARI = 101

type Form = {
  /** From the home screen to the form. */
  open: (page: Page) => Promise<unknown>
  field: (page: Page) => Locator
  /** The category and type of a message about its own kind, and the heading of what that opens. */
  message: [category: string, type: string, heading: string]
}

const forms = {
  cost: {
    open: async page => {
      await press(page, 'Travels and expenses module')
      await press(page, /^Category missing/)
      await press(page, /^Category missing(?! Nr)/)
    },
    field: page => control(page, 'Amount', 'textbox'),
    message: ['EMPLOYEE_EXPENSE', 'EXPENSE_REJECTED', 'Travels & Expenses'],
  },
  title: {
    open: async page => {
      await press(page, 'Travels and expenses module')
      await press(page, /^Taxi/)
      await press(page, /^Taxi Nr/)
    },
    field: page => page.getByRole('dialog', { name: 'Title' }).getByRole('textbox'),
    message: ['EMPLOYEE_EXPENSE', 'EXPENSE_REJECTED', 'Travels & Expenses'],
  },
  travel: {
    open: async page => {
      await press(page, 'Travels and expenses module')
      await press(page, /^Bergen/)
      await press(page, /^Travel details/)
    },
    field: page => control(page, 'Purpose', 'textbox'),
    message: ['TRAVEL_REPORT', 'TRAVEL_EXPENSE_REJECTED', 'Travels & Expenses'],
  },
  trip: {
    open: async page => {
      await press(page, 'Travels and expenses module')
      await press(page, 'Create')
      await press(page, 'Mileage allowance')
    },
    field: page => control(page, 'Purpose', 'textbox'),
    message: ['EMPLOYEE_EXPENSE', 'EXPENSE_REJECTED', 'Travels & Expenses'],
  },
  comment: {
    open: async page => {
      await press(page, 'Approval module')
      await press(page, 'Got it!')
      await press(page, /^Vouchers/, 'tab')
      await page.getByTestId('voucherRow').first().click()
      await press(page, 'Approve')
    },
    field: page => control(page, 'Comment', 'textbox'),
    message: ['VOUCHER', 'VOUCHER_FOR_ATTESTATION', 'Vouchers'],
  },
  order: {
    open: async page => {
      await press(page, 'Invoice module')
      await press(page, /^Fjord AS/)
      await press(page, 'Show more')
    },
    field: page => control(page, 'Reference', 'textbox'),
    message: ['SALARY', 'PAYSLIP', 'My salary'],
  },
  hours: {
    open: openHours,
    field: page => control(page, 'Comment', 'textbox'),
    message: ['SALARY', 'PAYSLIP', 'My salary'],
  },
  'hours at home': {
    open: async page => {
      await passExplanations(page)
      await press(page, 'Hours')
      await press(page, '1h')
    },
    field: page => control(page, 'Comment', 'textbox'),
    message: ['SALARY', 'PAYSLIP', 'My salary'],
  },
  feedback: {
    open: async page => {
      await press(page, 'Profile Tab', 'tab')
      await press(page, 'Give feedback')
      await press(page, 'Could be better')
      await press(page, 'Give feedback')
    },
    field: page => control(page, 'Comment', 'textbox'),
    message: ['SALARY', 'PAYSLIP', 'My salary'],
  },
} satisfies Record<string, Form>

type Crossing = (page: Page, service: ServiceControl, form: Form) => Promise<unknown>

/** A report that a message asks to approve. */
async function openColleagues(page: Page, service: ServiceControl, report: RegExp) {
  await service.push(KARI, 'TRAVEL_REPORT', 'TRAVEL_EXPENSES_FOR_APPROVAL')
  await page.getByRole('status').getByText('TRAVEL_EXPENSES_FOR_APPROVAL').click()
  await passExplanations(page)
  await press(page, report)
}

const crossings = {
  'the lock': async page => {
    await leaveAndReturn(page, 21 * MINUTE)
    await typePin(page)
  },
  midnight: async page => {
    await page.clock.fastForward(16 * 60 * MINUTE)
    await expect(control(page, 'Save')).toBeVisible()
  },
  'a message': async (page, service, { field, message: [category, type, heading] }) => {
    await service.push(KARI, category, type)
    await page.getByRole('status').getByText(type).click()
    await expect(page.getByRole('heading', { name: heading })).toBeVisible()
    await expect(field(page)).toBeHidden()
    await page.goBack()
  },
  'a message behind the lock': async (page, service, { message: [category, type, heading] }) => {
    await leaveAndReturn(page, 21 * MINUTE)
    await service.push(KARI, category, type)
    await page.getByRole('status').getByText(type).click()
    await typePin(page)
    await expect(page.getByRole('heading', { name: heading })).toBeVisible()
    await page.goBack()
  },
  'a late answer': async (page, service, { field }) => {
    // A message without a screen of its own opens the history, where the user presses and goes on.
    await service.push(KARI, 'BANK', 'RECONCILIATION_READY')
    await page.getByRole('status').getByText('RECONCILIATION_READY').click()
    await service.rule({ path: 'token/login/:create', delay: 2000 })
    await press(page, /^Ny lønnsslipp/)
    await page.goBack()
    await expect(field(page)).toBeVisible()
    await page.waitForTimeout(2500)
  },
  'the end of its session': async (page, service) => {
    // Tokens are given for half a year.
    await page.clock.fastForward(200 * 24 * 60 * MINUTE)
    for (const path of ['event/notification/>unreadCount', 'token/session/>whoAmI'])
      await service.rule({ path, status: 401, times: 0 })
    await leaveAndReturn(page)
    await expect(control(page, 'Login')).toBeVisible()
    await service.clearRules()
    // The browser knows Kari still.
    await press(page, 'Login')
  },
  "its company's suspension": async (page, service) => {
    await service.rule({ path: '*', status: 503, body: { status: 503, code: 1004 }, times: 0 })
    await press(page, 'Save')
    const told = page.getByText('Come back later').filter({ visible: true })
    await expect(told).toBeVisible()
    await leaveAndReturn(page, 21 * MINUTE)
    await typePin(page)
    await expect(told).toBeVisible()
    await service.clearRules()
    await leaveAndReturn(page)
  },
  "a colleague's cost": async (page, service) => {
    await openColleagues(page, service, /^11 - Bergen, Norge(?!, )/)
    await press(page, /^Hotell/)
    await expect(control(page, 'Amount', 'textbox')).toHaveValue('1 250,50')
    for (const heading of ['No. 11 - Bergen', 'Travels & Expenses']) {
      await page.goBack()
      await expect(page.getByRole('heading', { name: heading })).toBeVisible()
    }
    await page.goBack()
  },
  "a colleague's trip": async (page, service) => {
    await openColleagues(page, service, /Stavanger/)
    await press(page, /^Stavanger/)
    await expect(control(page, 'Departure from Bergen')).toBeVisible()
    // From the trip, the report and the approvals.
    for (let step = 0; step < 3; step++) await press(page, 'Back')
  },
  'a receipt for another report': async (page, service) => {
    await service.push(KARI, 'EMPLOYEE_EXPENSE', 'EXPENSE_REJECTED')
    await page.getByRole('status').getByText('EXPENSE_REJECTED').click()
    await press(page, /^Parkering/)
    await press(page, 'Add')
    await press(page, 'Take picture')
    await press(page, /^Continue/)
    const cost = page.getByRole('heading', { name: 'Cost details' })
    await expect(cost).toBeVisible()
    await page.goBack()
    await press(page, /^Parkering(?! ?Nr)/)
    await expect(cost).toBeVisible()
    for (const shown of [/^Parkering Nr/, /^Bergen/]) {
      await page.goBack()
      await expect(control(page, shown)).toBeVisible()
    }
    await page.goBack()
  },
} satisfies Record<string, Crossing>

/** A form, and what crosses it. */
const rows: [form: keyof typeof forms, crossing: keyof typeof crossings][] = [
  ['cost', 'the lock'],
  ['cost', "a colleague's cost"],
  ['cost', 'a receipt for another report'],
  ['title', 'the lock'],
  ['title', "a colleague's cost"],
  ['travel', "a colleague's cost"],
  ['comment', 'the lock'],
  ['order', 'the lock'],
  ['order', 'a message'],
  ['hours', 'the lock'],
  ['hours', 'midnight'],
  ['cost', 'a message'],
  ['cost', 'a late answer'],
  ['comment', 'a message'],
  ['comment', 'a late answer'],
  ['hours', 'a message'],
  ['hours at home', 'a message behind the lock'],
  ['cost', 'the end of its session'],
  ['cost', "its company's suspension"],
  ['hours at home', "its company's suspension"],
  ['feedback', 'a message'],
  ['feedback', 'a receipt for another report'],
  ['trip', 'the lock'],
  ['trip', 'a message'],
  ['trip', "a colleague's trip"],
]

test.use({ actionTimeout: 10_000, permissions: ['camera'] })

for (const [name, crossing] of rows)
  test(`${name}, crossed by ${crossing}`, async ({ page, service }) => {
    const form: Form = forms[name]
    await service.reset(NOW)
    await page.clock.install({ time: new Date(NOW) })
    await signIn(page, 'Kari')
    await form.open(page)
    await form.field(page).fill('777')
    await (crossings[crossing] as Crossing)(page, service, form)
    await expect(form.field(page)).toHaveValue(/777/)
  })

test('what lies above a screen is covered with it, in whichever tab that is', async ({
  page,
  service,
}) => {
  await service.reset(NOW)
  await page.clock.install({ time: new Date(NOW) })
  await signIn(page, 'Kari')
  const message = page.getByRole('status').getByText('PAYSLIP')
  const receive = async () => {
    await service.push(KARI, 'SALARY', 'PAYSLIP')
    await message.waitFor()
  }
  const openMessage = async () => {
    await message.click()
    await expect(page.getByRole('heading', { name: 'My salary' })).toBeVisible()
  }
  await press(page, 'Travels and expenses module')
  await press(page, /^Taxi/)
  await press(page, 'More options')
  await receive()
  await openMessage()
  await expect(control(page, 'Delete')).toBeHidden()
  await page.goBack()
  await expect(control(page, 'Delete')).toBeVisible()
  await press(page, 'Close')

  // The confirmation has its time, and doesn't wait for its reader.
  await receive()
  await press(page, 'Send')
  await page.getByText('Delivered!').waitFor()
  await openMessage()
  await page.goBack()
  await expect(page.getByText('Delivered and awaiting approval')).toBeVisible()
  await expect(page.getByText('Delivered!')).toBeHidden()

  await press(page, 'Back')
  await press(page, 'Back')
  await press(page, 'Profile Tab', 'tab')
  await press(page, 'Settings')
  await receive()
  await openMessage()
  await page.goBack()
  await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible()
})

import { setTimeout as pause } from 'node:timers/promises'
import type { Locator, Page } from '@playwright/test'
import { control, press } from './controls.ts'
import { signIn } from './signIn.ts'
import { expect, test } from './walk.ts'

test.use({ actionTimeout: 10_000, permissions: ['camera'] })

test.beforeEach(({ page }) => signIn(page, 'Kari'))

type Spot = [x: number, y: number]

/** Near the right end of a control, once that stands still. */
async function spotOf(target: Locator): Promise<Spot> {
  await target.hover()
  const { x, y, width, height } = (await target.boundingBox())!
  return [x + width - 20, y + height / 2]
}

/**
 * Taps at one spot, after so many milliseconds each. The taps bear their own times: on a busy machine
 * they reach the page later, as a finger's do on a busy phone.
 */
async function tap(page: Page, [x, y]: Spot, pauses: number[]) {
  const finger = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchEnd', touchPoints: object[], timestamp: number) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: touchPoints as never, timestamp })
  let time = Date.now() / 1000
  for (const rest of [0, ...pauses]) {
    await pause(rest)
    time += rest / 1000
    await touch('touchStart', [{ x, y }], time)
    await touch('touchEnd', [], time + 0.01)
  }
}

type Way = {
  name: string
  /** Goes up to where somebody taps twice. */
  open: (page: Page) => Promise<Spot>
  /** What stands there once the first tap has done its work. */
  result: (page: Page) => Locator
  /** Where the second tap would have sent something. */
  unwanted: RegExp
  /** What slides in passes under the finger for a moment only, which a burst of taps doesn't miss. */
  pauses?: number[]
}

const BURST = Array<number>(12).fill(25)

const ways: Way[] = [
  {
    name: 'a receipt asks where it goes, and makes no report',
    async open(page) {
      await press(page, 'Camera Tab', 'tab')
      await press(page, 'Take picture')
      return spotOf(control(page, /^Continue/))
    },
    result: page => control(page, 'Send to voucher reception'),
    unwanted: /^travelExpense/,
  },
  {
    name: 'invoices are approved only after their sheet was seen',
    async open(page) {
      await press(page, 'Approval module')
      await press(page, 'Got it!')
      await press(page, /^Vouchers/, 'tab')
      await press(page, /^Nordlys/, 'checkbox')
      return spotOf(control(page, 'Approve (1)'))
    },
    result: page => page.getByRole('dialog', { name: 'Approve', exact: true }),
    unwanted: /:approve$/,
  },
  {
    name: 'a report gets its project, and is not sent',
    async open(page) {
      await press(page, 'Travels and expenses module')
      await press(page, /^Taxi/)
      const send = await spotOf(control(page, 'Send'))
      await press(page, 'Project/order')
      await page
        .getByTestId(/^SelectItem/)
        .first()
        .hover()
      return send
    },
    result: page => control(page, 'Chargeable', 'switch'),
    unwanted: /:deliver$/,
  },
  {
    name: 'an order gets its customer, and is not created yet',
    async open(page) {
      await press(page, 'Invoice module')
      await press(page, 'Add')
      const create = await spotOf(control(page, 'Create'))
      await press(page, /^Customer/)
      await control(page, 'Fjord AS').hover()
      return create
    },
    result: page => control(page, /^Customer.+/),
    unwanted: /^order/,
  },
  {
    name: 'a trip shows its summary, and is not saved',
    async open(page) {
      // Until then nothing can be saved.
      const rates = page.waitForResponse('**/travelRates*')
      await press(page, 'Travels and expenses module')
      await press(page, 'Create')
      await press(page, 'Mileage allowance')
      await press(page, 'Next')
      await rates
      // These taps don't go with the press before.
      await pause(500)
      // The next step has one more button, beside which the same one stands further left.
      const [x, y] = await spotOf(control(page, 'Next'))
      return [x - 40, y]
    },
    result: page => control(page, 'More options'),
    unwanted: /^travelExpense/,
    pauses: [150],
  },
]

for (const { name, open, result, unwanted, pauses = BURST } of ways)
  test(`after more taps than one ${name}`, async ({ page, service }) => {
    await tap(page, await open(page), pauses)
    await expect(result(page)).toBeVisible()
    await page.waitForTimeout(500)
    const changes = (await service.requests()).filter(({ method }) => method !== 'GET')
    expect(changes.filter(({ path }) => unwanted.test(path))).toEqual([])
  })

test('two quick taps on the arrow to the next month go two months on', async ({ page }) => {
  const now = new Date()
  const [next, afterNext] = [1, 2].map(months =>
    new Date(now.getFullYear(), now.getMonth() + months).toLocaleDateString('en-GB', {
      month: 'long',
      year: 'numeric',
    }),
  )
  await press(page, 'Profile Tab', 'tab')
  await press(page, /^Holidays/)
  await press(page, 'Holiday request')
  await tap(page, await spotOf(control(page, next!)), [150])
  await expect(page.getByRole('heading', { name: afterNext })).toBeVisible()
})

import { setTimeout as pause } from 'node:timers/promises'
import { expect, type Locator, type Page } from '@playwright/test'

type Role = Parameters<Page['getByRole']>[0]

/** A control that can be reached: pages beside the one in view are not. */
export const control = (page: Page, name: string | RegExp, role: Role = 'button') =>
  page
    .getByRole(role, { name, exact: typeof name === 'string' })
    .and(page.locator(':not([inert] *)'))
    .filter({ visible: true })
    .last()

/** Where the walk has pressed last, and when. */
let last = { x: 0, y: 0, time: 0 }

/**
 * Presses at a person's pace: a quick second tap at the same spot is taken for a slip of the finger,
 * unless it meets the control that the first one has pressed.
 */
export async function pressOn(target: Locator, options?: Parameters<Locator['click']>[0]) {
  // What is still sliding in has no place yet.
  await target.hover()
  const { x = 0, y = 0, width = 0, height = 0 } = (await target.boundingBox()) ?? {}
  const spot = { x: x + width / 2, y: y + height / 2 }
  const rest = last.time + 450 - Date.now()
  if (rest > 0 && Math.hypot(spot.x - last.x, spot.y - last.y) < 30) await pause(rest)
  await target.click(options)
  last = { ...spot, time: Date.now() }
}

export const press = (page: Page, name: string | RegExp, role?: Role) =>
  pressOn(control(page, name, role))

/** Takes a row of the list that is open. */
export const choose = (page: Page, name: string) =>
  pressOn(page.getByTestId(`SelectItem${name}`).first())

/** Taps an hour of the grid in view. */
export async function tapHour(page: Page, hour: string) {
  const label = page.getByText(hour, { exact: true }).and(page.locator(':not([inert] *)'))
  await label.last().scrollIntoViewIfNeeded()
  const { y } = (await label.last().boundingBox()) ?? { y: 0 }
  await page.touchscreen.tap(250, y + 20)
}

/** Opens the form for hours at ten o'clock, from the home screen in English. */
export async function openHours(page: Page) {
  await press(page, 'Time sheet module')
  await press(page, 'Close')
  await press(page, 'Settings', 'tab')
  await press(page, 'Log hours with timestamps', 'switch')
  await press(page, 'Day', 'tab')
  await tapHour(page, '10:00')
}

/** The home screen explains now and then what is new, one thing after another. */
export const passExplanations = (page: Page) =>
  page.addLocatorHandler(control(page, 'Got it!'), got => got.click(), { noWaitAfter: true })

/** The service has refused something, and the user has read of it. */
export async function readFailure(page: Page) {
  const close = page.getByRole('alertdialog').getByRole('button', { name: /^(Lukk|Close)$/ })
  await pressOn(close)
  await expect(close).toBeHidden()
}

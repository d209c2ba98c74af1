import { expect, type Page } from '@playwright/test'
import { pressOn } from './controls.ts'

export const PIN = '1234'

const pinField = (page: Page) => page.getByTestId('hidden-pin-code-input').last()

/** Types a PIN code into the screen in front, in either language. */
export async function typePin(page: Page, pin = PIN) {
  await pinField(page).fill(pin)
}

/**
 * Does what opens the sign-on service's page, and signs on there as a demo person, by first name.
 * Without a person the page is cancelled.
 */
export async function signOn(page: Page, open: () => Promise<unknown>, person?: string) {
  const opened = page.waitForEvent('popup')
  await open()
  const popup = await opened
  const button = person
    ? popup.locator(`[name=person][value="${person.toLowerCase()}@demo.test"]`)
    : popup.locator('#cancel')
  // The page closes itself under the press.
  await Promise.all([popup.waitForEvent('close'), button.click({ noWaitAfter: true })])
}

/** Chooses a PIN code in the set-up that follows every sign-in, up to the home screen. */
export async function setPin(page: Page, pin = PIN) {
  const submit = page.getByRole('button', { name: 'OK', disabled: false })
  for (const title of [/^(Aktiver|Enable) PIN/, /^(Bekreft|Confirm) PIN/]) {
    await expect(page.getByRole('heading', { name: title })).toBeVisible()
    await typePin(page, pin)
    await pressOn(submit)
  }
  await page.getByRole('heading', { name: /^(Alt er klart|You are all set)/ }).waitFor()
  await pressOn(submit)
}

/** Signs in on a device that holds nobody yet, and waits for the home screen. */
export async function signIn(page: Page, person: string, pin = PIN) {
  await page.goto('/')
  await signOn(page, () => page.getByTestId('login-button').click(), person)
  await setPin(page, pin)
  await atHome(page)
}

/** Signs in Ingrid, who works in two companies, in both of them. */
export async function signInToBoth(page: Page) {
  await page.goto('/')
  await signOn(page, () => page.getByTestId('login-button').click(), 'Ingrid')
  await page.getByRole('checkbox', { name: /^Nordvik/ }).click()
  await page.getByRole('button', { name: 'OK' }).click()
  await setPin(page)
  await atHome(page)
}

/** Opens the app again, as after closing it, and lets the person in. */
export async function unlock(page: Page, pin = PIN) {
  await page.goto('/')
  await typePin(page, pin)
  await atHome(page)
}

/** The tabs stand, and nothing is in front of them. */
export const atHome = (page: Page) =>
  expect(page.getByRole('tablist').filter({ visible: true })).toBeVisible()

/** The user looks at another app, for a moment or for so many milliseconds. */
export async function leaveAndReturn(page: Page, absence = 0) {
  for (const state of ['hidden', 'visible']) {
    await page.evaluate(value => {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }, state)
    if (state === 'hidden' && absence) await page.clock.fastForward(absence)
  }
}

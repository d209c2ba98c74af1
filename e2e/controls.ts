import { expect, type Page } from '@playwright/test'

type Role = Parameters<Page['getByRole']>[0]

/** A control that can be reached: pages beside the one in view are not. */
export const control = (page: Page, name: string | RegExp, role: Role = 'button') =>
  page
    .getByRole(role, { name, exact: typeof name === 'string' })
    .and(page.locator(':not([inert] *)'))
    .filter({ visible: true })
    .last()

export const press = (page: Page, name: string | RegExp, role?: Role) =>
  control(page, name, role).click()

/** Taps an hour of the grid in view. */
export async function tapHour(page: Page, hour: string) {
  const label = page.getByText(hour, { exact: true }).and(page.locator(':not([inert] *)'))
  await label.last().scrollIntoViewIfNeeded()
  const { y } = (await label.last().boundingBox()) ?? { y: 0 }
  await page.touchscreen.tap(250, y + 20)
}

/** The home screen explains now and then what is new, one thing after another. */
export const passExplanations = (page: Page) =>
  page.addLocatorHandler(control(page, 'Got it!'), got => got.click(), { noWaitAfter: true })

/** The service has refused something, and the user has read of it. */
export async function readFailure(page: Page) {
  const close = page.getByRole('alertdialog').getByRole('button', { name: /^(Lukk|Close)$/ })
  await close.click()
  await expect(close).toBeHidden()
}

import { control, press } from './controls.ts'
import { signIn } from './signIn.ts'
import { expect, test } from './walk.ts'

test('what failed in a tunnel is there behind it, and nobody is told of it any more', async ({
  page,
  context,
}) => {
  // The last script that the home screen fetches ahead.
  const scripts = page.waitForResponse('**/BankNavigator*.js')
  await signIn(page, 'Kari')
  await scripts

  const banner = page.getByText('You must be online to update or save.')
  const failure = control(page, /^Oops! Something went wrong/)
  await context.setOffline(true)
  await press(page, 'Invoice module')
  await expect(failure).toBeVisible()
  await expect(banner).toBeVisible()
  // The browser would draw a frame in its place.
  const picture = failure.locator('img')
  expect(await picture.evaluate((drawn: HTMLImageElement) => drawn.naturalWidth)).toBeGreaterThan(0)

  await context.setOffline(false)
  await expect(control(page, /^Fjord AS/)).toBeVisible()
  await expect(banner).toBeHidden()
})

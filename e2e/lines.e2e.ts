import type { Page } from '@playwright/test'
import { control, press, readFailure } from './controls.ts'
import { leaveAndReturn, signIn, typePin } from './signIn.ts'
import { expect, test } from './walk.ts'

/** Signs in, and waits for the scripts that the home screen fetches ahead: a tunnel takes away the rest. */
async function comeByTrain(page: Page) {
  const last = page.waitForResponse('**/BankNavigator*.js')
  await signIn(page, 'Kari')
  await last
}

test('what failed in a tunnel is there behind it, and nobody is told of it any more', async ({
  page,
  context,
}) => {
  await comeByTrain(page)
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

test('pages that were opened in a tunnel are there behind it', async ({ page, context }) => {
  // On a quick machine it comes before its list is opened.
  const details = page.waitForResponse('**/ProjectDetailsScreen*.js')
  await comeByTrain(page)
  const open = async (name: string | RegExp, failure: RegExp, content: string | RegExp) => {
    await context.setOffline(true)
    await press(page, name)
    await expect(page.getByText(failure)).toBeVisible()
    await context.setOffline(false)
    await expect(control(page, content)).toBeVisible()
  }
  await open('Company review module', /Swipe down to refresh/, 'Top lists')
  await press(page, 'Back')

  await press(page, 'Project module')
  await expect(control(page, /^Nybygg/)).toBeVisible()
  await details
  await open(/^Nybygg/, /open the project again/, /^P-1 Skrue/)
})

test('the sections of a project that got lost are there once the network is back', async ({
  page,
  context,
  service,
}) => {
  await signIn(page, 'Kari')
  await press(page, 'Project module')
  for (const path of ['project/orderline', 'timesheet/entry', 'documentArchive/project/*'])
    await service.rule({ path, drop: true, times: 0 })
  await press(page, /^Nybygg/)
  await press(page, 'Hours')
  await expect(page.getByText(/open the project again/)).toHaveCount(2)
  await expect(control(page, 'Attachments (0)')).toBeVisible()

  await service.clearRules()
  await context.setOffline(true)
  await context.setOffline(false)
  await expect(control(page, /^P-1 Skrue/)).toBeVisible()
  await expect(page.getByText(/^\d+\. \w+ \d{4} - \d+\. \w+ \d{4}$/)).toBeVisible()
  await expect(control(page, 'Attachments (3)')).toBeVisible()
})

test('a form that was opened in a tunnel can be filled in behind it', async ({ page, context }) => {
  await comeByTrain(page)
  await context.setOffline(true)
  await press(page, 'Hours')
  await expect(page.getByText('You must be online to update or save.')).toBeVisible()
  await press(page, '8h')
  await expect(control(page, 'Save')).toBeDisabled()

  // The list stands open, and empty, as the tunnel ends.
  await press(page, /^Activity/)
  await expect(control(page, 'Search', 'textbox')).toBeVisible()
  await context.setOffline(false)
  await press(page, 'Kurs')
  await expect(control(page, 'Save')).toBeEnabled()
})

test('a customer who was searched for in a tunnel is not said to be missing', async ({
  page,
  context,
  service,
}) => {
  await comeByTrain(page)
  await press(page, 'Invoice module')
  await press(page, 'Add')
  await press(page, /^Customer/)
  const search = control(page, 'Search', 'textbox')
  await service.rule({ path: 'customer/query', status: 500 })
  await search.fill('Berg')
  await readFailure(page)
  await press(page, /^Oops! Something went wrong/)
  await expect(control(page, 'Berg AS')).toBeVisible()

  await context.setOffline(true)
  await search.fill('Sund')
  await expect(control(page, /^Oops! Something went wrong/)).toBeVisible()
  await context.setOffline(false)
  await expect(control(page, 'Sund Eiendom AS')).toBeVisible()
})

test('the large script that draws documents comes before it is needed, and after what is', async ({
  page,
  service,
}) => {
  const fetched: string[] = []
  page.on('response', answer => {
    const [name] = /pdf\.worker|salary\/payslip/.exec(answer.url()) ?? []
    if (name) fetched.push(name)
  })
  await comeByTrain(page)
  await service.rule({ path: 'salary/payslip', delay: 2000 })
  await press(page, 'Payslip module')
  await expect.poll(() => fetched).toEqual(['salary/payslip', 'pdf.worker'])
})

test('a screen that is opened again doesn’t wait for the answer that got lost', async ({
  page,
  service,
}) => {
  await signIn(page, 'Kari')
  for (const [path, module, row] of [
    ['order', 'Invoice module', /^Fjord AS/],
    ['bank/agreements', 'Bank module', /^Payments/],
  ] as const) {
    await service.rule({ path, delay: 40_000 })
    await press(page, module)
    // A person's patience.
    await page.waitForTimeout(4000)
    await page.goBack()
    await press(page, module)
    await expect(control(page, row)).toBeVisible()
    await page.goBack()
  }
})

test('after the unlock a list that stayed open shows what has come since, and its search stays', async ({
  page,
  service,
}) => {
  const now = '2026-03-11T09:00:00'
  await service.reset(now)
  await page.clock.install({ time: new Date(now) })
  await signIn(page, 'Kari')
  await press(page, 'Invoice module')
  await control(page, 'Search', 'textbox').fill('Fjord')
  await expect(control(page, /^Fjord AS/)).toBeVisible()

  const customer = { id: 1, name: 'Fjordgløtt AS' }
  const order = { id: 1, number: 77, orderDate: '2026-03-17', customer, orderLines: [] }
  await service.rule({ path: 'order', body: { values: [order] } })
  await leaveAndReturn(page, 7 * 24 * 60 * 60 * 1000)
  await typePin(page)
  await expect(control(page, /^Fjordgløtt AS/)).toBeVisible()
  await expect(control(page, 'Search', 'textbox')).toHaveValue('Fjord')
})

test('the open projects are there after an unlock without a network', async ({
  page,
  context,
  service,
}) => {
  const now = '2026-03-11T09:00:00'
  await service.reset(now)
  await page.clock.install({ time: new Date(now) })
  const details = page.waitForResponse('**/ProjectDetailsScreen*.js')
  await signIn(page, 'Kari')
  await press(page, 'Project module')
  const project = control(page, /^Nybygg/)
  await expect(project).toBeVisible()
  await details
  // Past the first hundred: the service has found it.
  const search = control(page, 'Search', 'textbox')
  const found = control(page, /^Kjøkken i Molde/)
  await search.fill('Kjøkken i Molde')
  await expect(found).toBeVisible()
  await context.setOffline(true)
  await leaveAndReturn(page, 21 * 60 * 1000)
  await typePin(page)
  await expect(page.getByText('You must be online to update or save.')).toBeVisible()
  await expect(found).toBeVisible()
  await search.fill('')
  await press(page, /^Rehabilitering/)
  await expect(page.getByText(/open the project again/)).toBeVisible()
  await page.goBack()
  await expect(project).toBeVisible()
  for (const text of ['Nyb', '']) {
    await search.fill(text)
    await expect(project).toBeVisible()
  }

  // They have all been closed since.
  await service.rule({ path: 'project', body: { values: [] }, times: 0 })
  await context.setOffline(false)
  await expect(project).toBeHidden()
})

test('balances that were kept from the last visit are read again behind a tunnel', async ({
  page,
  context,
}) => {
  await comeByTrain(page)
  await press(page, 'Bank module')
  await expect(control(page, /^Payments/)).toBeVisible()
  await context.setOffline(true)
  for (const name of ['Back', 'Bank module']) await press(page, name)
  const banner = page.getByText('You must be online to update or save.')
  await expect(banner).toBeVisible()
  await context.setOffline(false)
  await expect(banner).toBeHidden()
})

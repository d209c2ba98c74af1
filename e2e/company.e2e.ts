import type { Page } from '@playwright/test'
import { choose, control, passExplanations, press } from './controls.ts'
import { signIn, signInToBoth } from './signIn.ts'
import { expect, test } from './walk.ts'

/** A Wednesday. */
const NOW = '2026-03-11T09:00:00'
const [KARI, OLA, LIV] = [101, 102, 104]

test.describe.configure({ timeout: 120_000 })
test.use({
  actionTimeout: 10_000,
  permissions: ['camera', 'geolocation'],
  geolocation: { latitude: 59.91, longitude: 10.75 },
})

test.beforeEach(async ({ page, service }) => {
  await service.reset(NOW)
  await page.clock.install({ time: new Date(NOW) })
  await passExplanations(page)
})

const field = (page: Page, name: string) => control(page, name, 'textbox')

async function goTo(page: Page, company: string) {
  const profile = control(page, 'Profile information')
  await profile.click()
  await press(page, new RegExp(`^${company}`))
  await expect(profile).toContainText(company)
}

test('a receipt is paid back, though who approves it is in another company just then', async ({
  page,
  browser,
}) => {
  const ingrid = await (await browser.newContext()).newPage()
  await ingrid.clock.install({ time: new Date(NOW) })
  await passExplanations(ingrid)
  await signInToBoth(ingrid)
  const nybygg = control(ingrid, /^Nybygg/)
  await press(ingrid, 'Project module')
  await expect(nybygg).toBeVisible()
  await press(ingrid, 'Back')
  await goTo(ingrid, 'Nordvik')
  await press(ingrid, 'Project module')
  await expect(control(ingrid, /^Kontorflytting/)).toBeVisible()
  await expect(nybygg).toBeHidden()
  await press(ingrid, 'Add')
  await field(ingrid, 'Name').fill('Arkiv')

  await signIn(page, 'Ola')
  await press(page, 'Utlegg')
  await press(page, 'Ta bilde')
  await press(page, /^Fortsett/)
  await press(page, /^Kostnadskategori/)
  await choose(page, 'Kontorrekvisita')
  await press(page, /^Betalingstype/)
  await choose(page, 'Utlegg privat')
  await field(page, 'Beløp').fill('249')
  await press(page, 'Lagre')
  await press(page, 'Send')

  await ingrid.getByText('Utlegg til godkjenning').click()
  // The other company's project goes with it.
  await press(ingrid, 'YES')
  await press(ingrid, /^16 - /)
  await press(ingrid, 'Show attachments')
  await expect(ingrid.getByRole('document').getByRole('img')).toHaveCount(1)
  await press(ingrid, 'Approve')
  await page.getByText('Utlegg godkjent').click()
  await expect(control(page, /^Kontorrekvisita.*249/)).toContainText('Godkjent')

  // Who has approved is asked for a review, above the header.
  await ingrid.clock.runFor(12_000)
  await press(ingrid, 'Back')
  await goTo(ingrid, 'Nordvik')
  await press(ingrid, 'Project module')
  await press(ingrid, 'Add')
  await expect(field(ingrid, 'Name')).toHaveValue('')
})

test('a trip is charged to a project', async ({ page, service }) => {
  await signIn(page, 'Ola')
  await press(page, 'Legg til')
  await press(page, 'Kjøring', 'switch')
  await press(page, 'Lukk')
  await press(page, 'Kjøring')
  await press(page, 'Destinasjon')
  await page.getByRole('textbox').last().fill('Drammen')
  await choose(page, 'Drammen')
  await field(page, 'Formål').fill('Befaring')
  for (let step = 0; step < 3; step++) await press(page, 'Neste')
  await press(page, /^Reisedetaljer/)
  await press(page, /^Prosjekt/)
  await choose(page, 'Terrasse i Bergen')
  await press(page, 'Lagre')
  await expect(page.getByText(/Terrasse i Bergen/).last()).toBeVisible()
  const [report] = (await service.records(`report?employee=${OLA}`)).slice(-1)
  expect(report).toMatchObject({ project: 2013, amount: 231.5 })
})

test('a new customer gets a project, hours are spent on it, and an invoice follows', async ({
  page,
  service,
}) => {
  await signIn(page, 'Kari')
  const addLine = async () => {
    await press(page, 'Free text', 'radio')
    await field(page, 'Free text').fill('Ovn')
    await field(page, 'Unit price (excl. VAT)').fill('1000')
    await press(page, 'Save')
  }
  await press(page, 'Project module')
  await press(page, 'Add')
  await field(page, 'Name').fill('Sauna')
  await press(page, /^Customer/)
  await press(page, 'Add')
  await field(page, 'Name').fill('Nyland AS')
  await press(page, 'Save')
  await press(page, 'Create')
  await press(page, /^Sauna, Nyland AS/)
  await press(page, 'Add')
  await press(page, 'Hours')
  await press(page, /^Activity/)
  await choose(page, 'Befaring')
  await press(page, 'Save')
  await press(page, 'Add')
  await press(page, 'Add order line')
  await addLine()
  await press(page, 'Ready for invoicing', 'switch')
  await press(page, 'Back')
  await expect(control(page, /^Sauna, Nyland AS, Ready for invoicing/)).toBeVisible()
  await press(page, 'Back')
  await expect(control(page, 'Time sheet module')).toContainText('1 hour registered today')

  await press(page, 'Invoice module')
  await press(page, 'Add')
  await press(page, /^Customer/)
  await field(page, 'Search').fill('nyland')
  await press(page, 'Nyland AS')
  await press(page, 'Create')
  await page.getByTestId('add-order-line').click()
  await addLine()
  await press(page, 'Next')
  await field(page, 'Email address for invoices/reminders').fill('post@nyland.test')
  await press(page, 'Send')
  await press(page, /Nyland AS, Invoice no\. 10021/)
  await expect(page.getByText('Unpaid', { exact: true })).toBeVisible()
  const [project] = await service.records('project?name=Sauna')
  expect(await service.records(`entry?project=${project.id}`)).toMatchObject([{ employee: KARI }])
  expect(await service.records(`orderLine?project=${project.id}`)).toMatchObject([{ count: 1 }])
})

test('an invoice is booked on another project, and the others read why', async ({
  page,
  service,
}) => {
  await signIn(page, 'Kari')
  await press(page, 'Approval module')
  await press(page, /^Vouchers/, 'tab')
  await page.getByTestId('voucherRow').filter({ hasText: 'Vestkyst' }).first().click()
  await press(page, 'Project, 1901 Nybygg')
  await choose(page, 'Rehabilitering av skole')
  await expect(control(page, 'Project, 1903 Rehabilitering av skole')).toBeVisible()
  await press(page, 'Comments', 'tab')
  await press(page, 'Add comment')
  const form = page.getByRole('dialog', { name: 'Add comment' })
  await form.getByRole('textbox').fill('Used at the school')
  await form.getByRole('button', { name: 'Add comment' }).click()
  await expect(page.getByText('Used at the school').last()).toBeVisible()
  expect(await service.records('voucherMessage?content=Used at the school')).toHaveLength(1)
})

test('a vacation that is asked for stands in the month', async ({ page }) => {
  await signIn(page, 'Kari')
  await press(page, 'Profile Tab', 'tab')
  await press(page, /^Holidays/)
  await press(page, 'Holiday request')
  for (const day of [24, 27]) await press(page, new RegExp(`^\\w+ ${day}. March 2026$`))
  await press(page, 'Request 4 days')
  await expect(control(page, /^Request for 4 days/)).toBeVisible()
  await press(page, 'Back')
  await press(page, 'Home Tab', 'tab')
  await press(page, 'Time sheet module')
  await press(page, 'Overview', 'tab')
  await press(page, 'Holiday', 'radio')
  await expect(control(page, /^Request for 4 days/)).toContainText('Awaiting approval')
})

test('who may only read is offered nothing that would be refused', async ({ page, service }) => {
  await service.add('entry', { employee: LIV, date: NOW.slice(0, 10), hours: 3, activity: 511 })
  await signIn(page, 'Liv')
  await press(page, 'Timelistemodulen')
  await press(page, /Administrasjon/)
  await expect(control(page, 'Slett')).toBeDisabled()
  await page.keyboard.press('Escape')
  await expect(control(page, /^Nybygg/)).toBeHidden()
  await page.goBack()
  await press(page, 'Prosjektmodulen')
  await press(page, /^Nybygg/)
  await expect(control(page, 'Klar til fakturering', 'switch')).toBeDisabled()
  await page.getByText('Klar til fakturering').last().click()
  expect((await service.requests()).filter(({ status }) => status === 403)).toEqual([])
})

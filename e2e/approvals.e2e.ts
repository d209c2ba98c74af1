import type { Page } from '@playwright/test'
import { choose, control, press, pressOn, readFailure } from './controls.ts'
import type { ServiceControl } from './serviceControl.ts'
import { leaveAndReturn, signIn, typePin } from './signIn.ts'
import { expect, test } from './walk.ts'

const NOW = '2026-03-11T09:00:00'
const [KARI, OLA] = [101, 102]
const [WAITING, APPROVED, REJECTED] = [0, 1, 2]

test.describe.configure({ timeout: 120_000 })
test.use({ actionTimeout: 10_000 })

test.beforeEach(async ({ page, service }) => {
  await service.reset(NOW)
  await page.clock.install({ time: new Date(NOW) })
})

async function openApprovals(page: Page, tab: 'Vouchers' | 'Travels & Expenses') {
  await signIn(page, 'Kari')
  await press(page, 'Approval module')
  await press(page, 'Got it!')
  await press(page, new RegExp(`^${tab}`), 'tab')
}

type Step = { employee: number; status: number; commentFromOriginator: string }

/** What somebody has made of an invoice. */
async function stepOf(service: ServiceControl, invoice: number, employee = KARI) {
  const { approvalListElements } = await service.records(`supplierInvoice/${invoice}`)
  const steps: Step[] = approvalListElements
  return steps
    .filter(step => step.employee === employee)
    .map(({ status, commentFromOriginator: comment }) => [status, comment])
}

const row = (page: Page, supplier: string) =>
  page.getByTestId('voucherRow').filter({ hasText: supplier })
const networkIsOut = (page: Page) =>
  expect(page.getByText('We lost contact with you 😢')).toBeVisible()
const sheet = (page: Page, name: string) => page.getByRole('dialog', { name, exact: true })

test('an invoice is found, read and decided on once, and its comment is never lost', async ({
  page,
  service,
}) => {
  await openApprovals(page, 'Vouchers')
  await control(page, 'Search', 'textbox').fill('1250')
  // One without a supplier is always in sight.
  await expect(page.getByTestId('voucherRow')).toHaveCount(2)
  await row(page, 'Vestkyst Betong AS').click()
  await expect(page.getByRole('heading', { name: 'No. 10024' })).toBeVisible()
  await press(page, 'View')
  await press(page, 'Approve')

  const approve = sheet(page, 'Approve')
  const comment = approve.getByRole('textbox')
  const send = approve.getByRole('button', { name: 'Approve' })
  const path = 'supplierInvoice/7002/:approve'
  await comment.fill('As agreed')
  await service.rule({ path, status: 500 })
  await send.click()
  await readFailure(page)
  await expect(approve).toBeHidden()
  await press(page, 'Approve')
  await expect(comment).toHaveValue('As agreed')
  await service.rule({ path, drop: true })
  await send.click()
  await networkIsOut(page)
  await expect(approve).toBeHidden()
  expect(await stepOf(service, 7002)).toEqual([[WAITING, '']])

  await press(page, 'Approve')
  await expect(comment).toHaveValue('As agreed')
  await service.rule({ path, loseAnswer: true, delay: 500 })
  await pressOn(send, { clickCount: 2 })
  await expect(page.getByText('Approved', { exact: true })).toBeVisible()
  await expect(page.getByRole('heading', { name: 'Vouchers' })).toBeVisible()
  await expect(page.getByTestId('voucherRow')).toHaveCount(1)
  expect(await stepOf(service, 7002)).toEqual([[APPROVED, 'As agreed']])

  // Whoever looks at something else meanwhile finds the list below it.
  await page.getByTestId('voucherRow').click()
  await press(page, 'Approve')
  await service.push(KARI, 'SALARY', 'PAYSLIP')
  const message = page.getByRole('status').getByText('PAYSLIP')
  await message.waitFor()
  await service.rule({ path: 'supplierInvoice/*/:approve', delay: 1500 })
  const approved = page.waitForResponse(/:approve/)
  await send.click()
  await message.click()
  await approved
  await expect(page.getByRole('heading', { name: 'My salary' })).toBeVisible()
  await page.waitForTimeout(1500)
  await page.goBack()
  await expect(page.getByRole('heading', { name: 'Vouchers' })).toBeVisible()
})

test('several invoices are decided on at once, and one that lacks something holds them back', async ({
  page,
  service,
}) => {
  await openApprovals(page, 'Vouchers')
  const select = (supplier: string) => press(page, new RegExp(`^${supplier}`), 'checkbox')
  const several = (count: number) => control(page, `Approve (${count})`)
  for (const supplier of ['Nordlys', 'Fjordkraft', 'Kontorhuset']) await select(supplier)
  await several(3).click()
  await press(page, 'Approve')
  await expect(page.getByRole('alertdialog')).toContainText('Prosjekt mangler på bilaget.')
  await readFailure(page)
  expect(await stepOf(service, 7001)).toEqual([[WAITING, '']])

  await select('Fjordkraft')
  await several(2).click()
  await service.rule({ path: 'supplierInvoice/:approve', loseAnswer: true, delay: 500 })
  await pressOn(sheet(page, 'Approve').getByRole('button', { name: 'Approve' }), { clickCount: 2 })
  await expect(page.getByText('Approved', { exact: true })).toBeVisible()
  await expect(row(page, 'Kontorhuset')).toBeHidden()
  expect(await stepOf(service, 7001)).toEqual([[APPROVED, '']])

  // What is decided on its own screen is no longer among those that are selected.
  await select('Byggvask')
  await select('Maskinutleie')
  await row(page, 'Byggvask').click()
  await press(page, 'More options')
  await press(page, 'Reject')
  const reject = sheet(page, 'Reject')
  await expect(reject.getByRole('button', { name: 'Reject' })).toBeDisabled()
  await reject.getByRole('textbox').fill('Wrong site')
  const send = reject.getByRole('button', { name: 'Reject' })
  await service.rule({ path: 'supplierInvoice/7007/:reject', status: 500 })
  await send.click()
  await readFailure(page)
  await expect(reject).toBeHidden()
  await press(page, 'More options')
  await press(page, 'Reject')
  await expect(reject.getByRole('textbox')).toHaveValue('Wrong site')
  await service.rule({ path: 'supplierInvoice/7007/:reject', loseAnswer: true, delay: 500 })
  await pressOn(send, { clickCount: 2 })
  await expect(page.getByText('Completed', { exact: true })).toBeVisible()
  await expect(several(1)).toBeVisible()
  expect(await stepOf(service, 7007)).toEqual([[REJECTED, 'Wrong site']])

  await select('Fjordkraft')
  await press(page, 'More options')
  await press(page, 'Reject')
  await reject.getByRole('textbox').fill('Too dear')
  await service.rule({ path: 'supplierInvoice/:reject', status: 500 })
  await send.click()
  await readFailure(page)
  await expect(reject).toBeHidden()
  await press(page, 'More options')
  await press(page, 'Reject')
  await expect(reject.getByRole('textbox')).toHaveValue('Too dear')
  await service.rule({ path: 'supplierInvoice/:reject', loseAnswer: true, delay: 500 })
  await pressOn(send, { clickCount: 2 })
  await expect(row(page, 'Maskinutleie')).toBeHidden()
  await expect(control(page, 'Vouchers (4)', 'tab')).toBeVisible()
  expect(await stepOf(service, 7004)).toEqual([[REJECTED, 'Too dear']])
})

test('somebody else is asked, and finds the invoice through the notification', async ({
  page,
  service,
  browser,
}) => {
  const other = await browser.newContext()
  const ola = await other.newPage()
  await ola.clock.install({ time: new Date(NOW) })
  await signIn(ola, 'Ola')
  await openApprovals(page, 'Vouchers')
  const ask = sheet(page, 'Add attestant')
  const comment = ask.getByRole('textbox')
  const send = ask.getByRole('button', { name: 'Add attestant' })
  const askAbout = async (supplier: string) => {
    await press(page, new RegExp(`^${supplier}`), 'checkbox')
    await press(page, 'More options')
    await press(page, 'Add attestant')
  }
  await askAbout('Nordlys')
  await comment.fill('Have you got these?')
  await expect(send).toBeDisabled()
  await press(page, 'Employee')
  await choose(page, 'Ola Hansen')
  const path = 'supplierInvoice/:addRecipient'
  await service.rule({ path, status: 500 })
  await send.click()
  await readFailure(page)
  await askAbout('Nordlys')
  await expect(comment).toHaveValue('Have you got these?')
  await service.rule({ path, loseAnswer: true, delay: 500 })
  await pressOn(send, { clickCount: 2 })
  await expect(ask).toBeHidden()
  expect(await stepOf(service, 7001, OLA)).toEqual([[WAITING, 'Have you got these?']])

  await ola.getByText('Bilag til godkjenning').click()
  await row(ola, 'Nordlys').first().click()
  await press(ola, 'Status', 'tab')
  await expect(ola.getByText('"Have you got these?"')).toBeVisible()
  await press(ola, 'Tilbake')

  // His list is open already, and shows what is new.
  await askAbout('Maskinutleie')
  await send.click()
  await ola.getByText('Bilag til godkjenning').click()
  await row(ola, 'Maskinutleie').click()
  await press(ola, 'Godkjenn')
  await sheet(ola, 'Godkjenn').getByRole('button', { name: 'Godkjenn' }).click()
  await expect(ola.getByText('Godkjent', { exact: true })).toBeVisible()
  expect(await stepOf(service, 7003, OLA)).toEqual([[APPROVED, '']])
  await other.close()
})

test('costs are moved where they belong, with a warning to who may lose the invoice', async ({
  page,
  service,
}) => {
  await openApprovals(page, 'Vouchers')
  const booked = async (id: number) => {
    const { voucher } = await service.records(`supplierInvoice/${id}`)
    return voucher.postings
      .filter(({ type }: { type: string }) => type === 'INVOICE_EXPENSE')
      .map(({ project, department }: Record<string, number>) => [project, department])
  }
  const approve = control(page, 'Approve')

  await row(page, 'Vestkyst').first().click()
  await press(page, 'Project, 1901 Nybygg')
  await press(page, /^Change project on all/, 'checkbox')
  await page.getByRole('textbox', { name: 'Search' }).last().fill('skole')
  const path = 'supplierInvoice/7002/:changeDimension'
  await service.rule({ path, delay: 3000, loseAnswer: true })
  await choose(page, 'Rehabilitering av skole')
  // Meanwhile it would be booked on the old project.
  await approve.click()
  const send = sheet(page, 'Approve').getByRole('button', { name: 'Approve' })
  await expect(send).toBeDisabled()
  await expect(send).toBeEnabled()
  await press(page, 'Close')
  await expect(control(page, 'Project, 1903 Rehabilitering av skole')).toBeVisible()
  await expect(page.getByText('1903 Rehabilitering av skole')).toHaveCount(2)
  expect(await booked(7002)).toEqual([
    [2003, 401],
    [2003, 402],
  ])

  await press(page, 'Department, Administrasjon')
  await service.rule({ path, status: 500 })
  await choose(page, 'Prosjekt')
  await readFailure(page)
  await press(page, 'Department, Administrasjon')
  await choose(page, 'Undefined')
  await press(page, 'Add department')
  await choose(page, 'Prosjekt')
  await expect(control(page, 'Department, Prosjekt')).toBeVisible()
  expect((await booked(7002))[1]).toEqual([2003, 401])

  await press(page, 'Back')
  await row(page, 'Maskinutleie').click()
  await press(page, 'Project, 1903 Rehabilitering av skole')
  await choose(page, 'Brygge i Florø')
  await press(page, 'Cancel')
  expect(await booked(7003)).toEqual([[2003, 402]])
  await choose(page, 'Brygge i Florø')
  await press(page, 'OK')
  await expect(page.getByRole('heading', { name: 'Vouchers' })).toBeVisible()
  await expect.poll(() => booked(7003)).toEqual([[2004, 402]])

  // Of this project she is the manager herself.
  await row(page, 'Maskinutleie').click()
  await press(page, 'Project, 1904 Brygge i Florø')
  await choose(page, 'Kontor')
  await expect(control(page, 'Project, 1902 Kontor')).toBeVisible()
})

test('a comment is written once, and stays until it has been', async ({ page, service }) => {
  await openApprovals(page, 'Vouchers')
  await service.rule({ path: 'voucherMessage', status: 500 })
  await row(page, 'Nordlys').first().click()
  await readFailure(page)
  await press(page, 'Comments', 'tab')
  // Nobody may take them for none.
  await press(page, /^Oops! Something went wrong/)
  await expect(page.getByText('Prisen stemmer med avtalen.')).toBeVisible()
  await press(page, 'Add comment')
  const form = sheet(page, 'Add comment')
  const send = form.getByRole('button', { name: 'Add comment' })
  await form.getByRole('textbox').fill('Ask Ola')
  await service.rule({ method: 'POST', path: 'voucherMessage', status: 500 })
  await send.click()
  await readFailure(page)
  await expect(form.getByRole('textbox')).toHaveValue('Ask Ola')
  await service.rule({ method: 'POST', path: 'voucherMessage', loseAnswer: true, delay: 500 })
  await pressOn(send, { clickCount: 2 })
  await expect(form).toBeHidden()
  await expect(page.getByText('11.03.2026 09:00 Kari Nordmann')).toBeVisible()
  expect(await service.records('voucherMessage?content=Ask Ola')).toHaveLength(1)

  // They are read before the next one is sent, and after it.
  await press(page, 'Add comment')
  await form.getByRole('textbox').fill('Thanks')
  const reading = { method: 'GET', path: 'voucherMessage' }
  await service.rule(reading)
  await service.rule({ ...reading, status: 500 })
  await pressOn(send)
  await readFailure(page)
  await press(page, /^Oops! Something went wrong/)
  await expect(page.getByText('Thanks')).toBeVisible()
})

test('an invoice that stayed open shows after the unlock what was changed and said meanwhile', async ({
  page,
  service,
}) => {
  await openApprovals(page, 'Vouchers')
  await row(page, 'Nordlys').first().click()
  await expect(page.getByText('NOK 1 234,50')).toBeVisible()
  await press(page, 'Comments', 'tab')
  await press(page, 'Add comment')
  const comment = sheet(page, 'Add comment').getByRole('textbox')
  await comment.fill('Ask Ola')

  await service.change('supplierInvoice/7001', { amountCurrency: -12345 })
  await service.change('voucherMessage?content=Prisen stemmer med avtalen.', { content: 'Wait!' })
  await leaveAndReturn(page, 60 * 60 * 1000)
  await typePin(page)
  await expect(comment).toHaveValue('Ask Ola')
  await expect(sheet(page, 'Add comment').getByText('Wait!')).toBeVisible()
  await press(page, 'Close')
  await expect(page.getByText('NOK 12 345,00')).toBeVisible()
})

test("a colleague's report is read and decided on once", async ({ page, service }) => {
  await openApprovals(page, 'Travels & Expenses')
  const stateOf = async (id: number) => (await service.records(`report/${id}`)).state
  const heading = (name: string) => expect(page.getByRole('heading', { name })).toBeVisible()
  await control(page, 'Search', 'textbox').fill('oslo')
  await expect(page.getByText('There were no matches to your search.')).toBeVisible()
  await control(page, 'Search', 'textbox').fill('bergen')
  await press(page, /^11 - Bergen, Norge(?!, )/)
  await heading('No. 11 - Bergen')
  await service.rule({ path: 'travelExpense/9011/attachment', status: 500 })
  await press(page, 'Show attachments')
  await press(page, /^Oops! Something went wrong/)
  await expect(page.getByRole('document').getByRole('img')).toHaveCount(2)
  const approve = 'travelExpense/:approve'
  await service.rule({ path: approve, status: 500 })
  await press(page, 'Approve')
  await readFailure(page)
  await service.rule({ path: approve, loseAnswer: true, delay: 500 })
  await control(page, 'Approve').dblclick()
  await expect(page.getByText('Approved', { exact: true })).toBeVisible()
  await heading('Travels & Expenses')
  await expect(page.getByText(/^11 - /)).toBeHidden()
  expect(await stateOf(9011)).toBe('APPROVED')

  await press(page, /^13 - Stavanger(?!, )/)
  await press(page, /^2 Nights/)
  await heading('Accommodation')
  await press(page, 'Back')
  await heading('No. 13 - Stavanger')
  await press(page, 'Reject')
  const reject = sheet(page, 'Reject')
  await reject.getByRole('textbox').fill('Which course?')
  await service.rule({ path: 'travelExpense/:undeliver', drop: true })
  await reject.getByRole('button', { name: 'Reject' }).click()
  await networkIsOut(page)
  await press(page, 'Reject')
  await expect(reject.getByRole('textbox')).toHaveValue('Which course?')
  await service.rule({ path: 'travelExpense/:undeliver', loseAnswer: true, delay: 500 })
  await pressOn(reject.getByRole('button', { name: 'Reject' }), { clickCount: 2 })
  await expect(page.getByText('Rejected', { exact: true })).toBeVisible()
  await heading('Travels & Expenses')
  expect(await service.records('report/9013')).toMatchObject({
    state: 'REJECTED',
    rejectedComment: 'Which course?',
  })

  // Whoever looks at another report by then stays there.
  await press(page, /^12 - /)
  await service.rule({ path: approve, delay: 2000 })
  await press(page, 'Approve')
  await press(page, 'Back')
  await press(page, /^14 - Hamar(?!, )/)
  await expect.poll(() => stateOf(9012)).toBe('APPROVED')
  await page.waitForTimeout(1000)
  await heading('No. 14 - Hamar')
  await press(page, 'Back')
  await press(page, /^14 - /, 'checkbox')
  await service.rule({ path: approve, delay: 1500 })
  await press(page, 'Approve (1)')
  // Nothing shows yet; whoever tries again has no second go.
  await press(page, /^14 - /, 'checkbox')
  await expect(control(page, 'Approve (1)')).toBeDisabled()
  await expect(page.getByText('Well done! It is time to relax.')).toBeVisible()
  await press(page, 'Back')
  await expect(control(page, 'Approval module')).toBeVisible()
})

import type { Page } from '@playwright/test'
import { pdf } from '../service/kernel/pdf.ts'
import { png } from '../service/kernel/png.ts'
import { choose, control, press, pressOn, readFailure } from './controls.ts'
import type { ServiceControl } from './serviceControl.ts'
import { atHome, signIn } from './signIn.ts'
import { expect, test } from './walk.ts'

const NOW = '2026-03-11T09:00:00'
const KARI = 101

// Long roads, each with its refusals.
test.describe.configure({ timeout: 120_000 })
test.use({ permissions: ['camera'] })

test.beforeEach(async ({ page, service }) => {
  await service.reset(NOW)
  await page.clock.install({ time: new Date(NOW) })
})

const openCamera = (page: Page) => press(page, /^(Kamerafanen|Camera Tab)$/, 'tab')
const takePhoto = (page: Page) => press(page, /^(Ta bilde|Take picture)$/)
const goOn = (page: Page) => press(page, /^(Fortsett|Continue)/)

const picture = (seed: number) => ({
  name: `${seed}.png`,
  mimeType: 'image/png',
  buffer: png(seed, 60 * seed, 90 * seed),
})
const receipt = {
  name: 'Kvittering.pdf',
  mimeType: 'application/pdf',
  buffer: pdf({ heading: 'Kvittering', lines: ['Taxi'] }),
}

/** Chooses files of the computer, as the phone's pickers do. */
async function pick(page: Page, button: string, files: (typeof receipt)[]) {
  const chooser = page.waitForEvent('filechooser')
  await press(page, button)
  await (await chooser).setFiles(files)
}

/** What the service has got, by name. */
const filesOf = async (service: ServiceControl, query: string) =>
  ((await service.records(`document?${query}`)) as { fileName: string }[])
    .map(({ fileName }) => fileName)
    .sort()

test('a photo goes to the voucher reception, once it is taken', async ({ page, service }) => {
  const received = () => filesOf(service, 'isInReception=true')
  await signIn(page, 'Kari')
  await openCamera(page)
  await takePhoto(page)
  await press(page, 'Retake')
  await takePhoto(page)
  await press(page, 'Edit picture')
  await expect(control(page, 'Edit picture', 'slider')).toBeVisible()
  await press(page, 'Done')

  await goOn(page)
  await press(page, 'Send to voucher reception')
  const name = page.getByRole('textbox')
  await name.fill('Taxi til Værnes')
  // Neither button is pressed by a key.
  await page.keyboard.press('Escape')
  await page.goBack()
  await expect(name).toBeVisible()
  const path = 'ledger/voucher/importDocument'
  await service.rule({ path, status: 500, delay: 2000 })
  await press(page, 'Send')
  // Nobody gets out while only the viewer has the photo.
  await expect(control(page, 'Retake')).toBeDisabled()
  await page.goBack()
  await readFailure(page)
  expect(await received()).toEqual([])

  await goOn(page)
  await press(page, 'Send to voucher reception')
  await press(page, 'Send')
  await expect(page.getByText('Picture has been sent', { exact: true })).toBeVisible()
  await atHome(page)
  expect(await received()).toEqual(['Taxi til Værnes.jpg'])
})

test('of a series only what is missing is sent again', async ({ page, service }) => {
  const received = () => filesOf(service, 'isInReception=true')
  await signIn(page, 'Nils')
  await openCamera(page)
  await press(page, 'Flere bilder', 'switch')
  await takePhoto(page)
  await expect(control(page, 'Fortsett, 1')).toBeVisible()
  await takePhoto(page)
  await expect(control(page, 'Fortsett, 2')).toBeVisible()
  // What is chosen from the files goes along.
  await pick(page, 'Filer', [receipt])

  const files = control(page, 'Bilder', 'slider')
  await expect(files).toHaveAttribute('aria-valuetext', '1 / 3')
  // Nobody loses them all by going back, which a phone may take a swipe for.
  await page.goBack()
  await press(page, 'AVBRYT')
  // Drawn aside slowly, and held before it is let go.
  await page.mouse.move(300, 400)
  await page.mouse.down()
  await page.mouse.move(10, 400, { steps: 20 })
  await page.clock.runFor(300)
  await page.mouse.up()
  await expect(files).toHaveAttribute('aria-valuetext', '2 / 3')
  await goOn(page)
  // Nils may do nothing else with them.
  const rows = page.getByRole('dialog').getByRole('button').filter({ hasText: /\w/ })
  await expect(rows).toHaveText(['Send til bilagsmottak', 'Send til dokumentarkiv'])
  await press(page, 'Send til dokumentarkiv')
  await page.getByRole('textbox').fill('Kvittering')
  await service.rule({ path: 'documentArchive/reception' })
  await service.rule({ path: 'documentArchive/reception', status: 500 })
  await press(page, 'Send')
  await readFailure(page)
  expect(await received()).toHaveLength(2)

  await goOn(page)
  await press(page, 'Send til dokumentarkiv')
  await press(page, 'Send')
  await expect(page.getByText('Bildet er sendt', { exact: true })).toBeVisible()
  expect(await received()).toEqual(['Kvittering.jpg', 'Kvittering_2.jpg', 'Kvittering_3.pdf'])
})

test('a receipt comes into a report once, whatever happens on the way', async ({
  page,
  service,
}) => {
  const attached = async () => {
    const files = (await service.records('document')) as { report?: number }[]
    return files.flatMap(({ report }) => report ?? [])
  }
  const reports = async () => (await service.records(`report?employee=${KARI}`)).length
  await signIn(page, 'Kari')
  const [before, reportsBefore] = [await attached(), await reports()]

  // The upload to a new report is refused; then its answer gets lost.
  await press(page, 'Expense')
  await pick(page, 'Pictures', [picture(2)])
  await service.rule({ path: 'travelExpense/*/attachment/list', status: 500 })
  await goOn(page)
  await readFailure(page)
  await expect.poll(reports).toBe(reportsBefore)
  // Whether that report still stands can't be found out either.
  await service.rule({ method: 'GET', path: 'travelExpense/*', status: 500 })
  await press(page, 'Continue')
  await readFailure(page)
  await service.rule({ path: 'travelExpense/*/attachment/list', loseAnswer: true })
  await control(page, 'Continue').dblclick()
  await expect(control(page, 'Continue')).toBeHidden()
  expect(await attached()).toHaveLength(before.length + 1)
  expect(await reports()).toBe(reportsBefore + 1)
})

test('a receipt is added to a report that is there already', async ({ page, service }) => {
  await signIn(page, 'Kari')
  await openCamera(page)
  await takePhoto(page)
  // The way back leads to the photo: by the arrow, and by the browser.
  for (const goBack of [() => press(page, 'Back'), () => page.goBack()]) {
    await goOn(page)
    await press(page, 'Add to existing travel/expense')
    await expect(control(page, /^Bergen/)).toBeVisible()
    await goBack()
  }
  await goOn(page)
  await press(page, 'Add to existing travel/expense')
  await expect(control(page, /^Bergen/)).toBeVisible()
  // The same list, to look around in.
  await service.push(KARI, 'EMPLOYEE_EXPENSE', 'EXPENSE_REJECTED')
  await page.getByRole('status').getByText('EXPENSE_REJECTED').click()
  await expect(control(page, 'Create')).toBeVisible()
  await page.goBack()
  await expect(control(page, 'Create')).toBeHidden()
  await service.rule({ path: 'travelExpense/*/attachment/list', drop: true })
  await press(page, /^Bergen/)
  await pressOn(control(page, /^Bergen/), { clickCount: 2 })
  await expect(page.getByRole('heading', { name: 'Cost details' })).toBeVisible()
  expect(await filesOf(service, 'report=9003')).toHaveLength(1)
  // By the report and the list, and not by the camera: nothing waits there any more.
  for (let step = 0; step < 3; step++) await press(page, 'Back')
  await atHome(page)
})

test('what waits comes before a photo for another purpose', async ({ page, service }) => {
  await signIn(page, 'Kari')
  await openCamera(page)
  await press(page, 'Multiple images', 'switch')
  await takePhoto(page)
  await takePhoto(page)
  await expect(control(page, 'Continue, 2')).toBeVisible()
  await service.push(KARI, 'TRAVEL_REPORT', 'TRAVEL_EXPENSE_REJECTED')
  await page.getByRole('status').getByText('TRAVEL_EXPENSE_REJECTED').click()
  await press(page, /^Bergen/)
  await press(page, 'Add')
  await press(page, 'Cost')
  await expect(control(page, 'Pictures', 'slider')).toHaveAttribute('aria-valuetext', '1 / 2')
  await goOn(page)
  await press(page, 'Send to voucher reception')
  await press(page, 'Skip')
  await expect(page.getByText('Pictures have been sent', { exact: true })).toBeVisible()
  expect(await filesOf(service, 'isInReception=true')).toHaveLength(2)
  // The report stands there still, and now the camera is free for it.
  await press(page, 'Add')
  await press(page, 'Cost')
  await expect(control(page, 'Take picture')).toBeVisible()
  // By the report and the list, and not by the camera, which was open as the message came.
  for (const step of ['Close', 'Back', 'Back']) await press(page, step)
  await atHome(page)
})

test('a computer without a camera hands in its files, under the name that was typed last', async ({
  page,
  service,
}) => {
  await page.context().clearPermissions()
  await signIn(page, 'Nils')
  await openCamera(page)
  await press(page, /^tillat$/i)
  await expect(control(page, 'Avbryt')).toBeVisible()
  await expect(control(page, 'Åpne innstillinger')).toHaveCount(0)
  await press(page, 'Avbryt')
  await pick(page, 'Filer', [receipt])
  const send = async (name: string) => {
    await goOn(page)
    await press(page, 'Send til dokumentarkiv')
    await page.getByRole('textbox').fill(name)
    await press(page, 'Send')
  }
  await service.rule({ path: 'documentArchive/reception', status: 500 })
  await send('Kvittering_2')
  await readFailure(page)
  await send('Kvittering')
  await expect(page.getByText('Bildet er sendt', { exact: true })).toBeVisible()
  expect(await filesOf(service, 'isInReception=true')).toEqual(['Kvittering.pdf'])
})

async function chooseProject(page: Page) {
  await press(page, 'Attach to project')
  await page.getByRole('textbox').fill('Nybygg')
  await choose(page, 'Nybygg')
  await press(page, 'YES')
}

test('pictures go to a project, each once', async ({ page, service }) => {
  await signIn(page, 'Kari')
  const before = await filesOf(service, 'project=2001')
  await openCamera(page)
  await press(page, 'Multiple images', 'switch')
  await pick(page, 'Pictures', [picture(1), picture(2), picture(20)])
  await goOn(page)
  await chooseProject(page)
  await service.rule({ method: 'POST', path: 'documentArchive/project/*', loseAnswer: true })
  // The other two, which bear the same name, never get there.
  await service.rule({ method: 'POST', path: 'documentArchive/project/*', drop: true, times: 2 })
  await press(page, 'Skip')
  await expect(control(page, 'Pictures', 'slider')).toHaveAttribute('aria-valuetext', '1 / 2')
  expect(await filesOf(service, 'project=2001')).toHaveLength(before.length + 1)
  await goOn(page)
  await chooseProject(page)
  await press(page, 'Skip')
  await expect(page.getByText('Pictures have been sent', { exact: true })).toBeVisible()
  expect(await filesOf(service, 'project=2001')).toHaveLength(before.length + 3)
})

test('a new profile picture is cut to a square', async ({ page, service }) => {
  await signIn(page, 'Ola')
  await press(page, /^(Profilfanen|Profile Tab)$/, 'tab')
  await press(page, 'Innstillinger')
  await page.context().clearPermissions()
  await press(page, /[Pp]rofilbilde/)
  await press(page, /^tillat$/i)
  await press(page, 'Avbryt')
  // Allowed elsewhere, as the app learns when the user comes back.
  await page.context().grantPermissions(['camera'])
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await takePhoto(page)
  await expect(control(page, 'Rediger bilde', 'slider')).toBeVisible()
  await press(page, 'Ferdig')
  const path = 'employee/*/:changeProfilePicture'
  await service.rule({ path, status: 500, delay: 1000 })
  await goOn(page)
  // While it is on its way, back leads nowhere.
  await page.goBack()
  await readFailure(page)
  await service.rule({ path, drop: true })
  await goOn(page)
  await expect(page.getByText('Vi mistet kontakten med deg')).toBeVisible()
  await goOn(page)
  await expect(control(page, 'Fortsett')).toBeHidden()
  await expect(page.getByText('Lagre bilder', { exact: true })).toBeVisible()
  expect(await filesOf(service, 'employee=102')).toHaveLength(1)
})

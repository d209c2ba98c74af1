import { setTimeout as pause } from 'node:timers/promises'
import type { Page } from '@playwright/test'
import { choose, control, press, pressOn, readFailure } from './controls.ts'
import type { ServiceControl } from './serviceControl.ts'
import { choosePlace, openReports } from './travels.ts'
import { expect, test } from './walk.ts'

const NOW = '2026-03-11T09:00:00'
const KARI = 101
const OLA = 102

test.describe.configure({ timeout: 120_000 })
test.use({
  actionTimeout: 10_000,
  permissions: ['geolocation'],
  geolocation: { latitude: 59.91, longitude: 10.75 },
})

test.beforeEach(async ({ page, service }) => {
  await service.reset(NOW)
  await page.clock.install({ time: new Date(NOW) })
})

/** The report in front comes to this, and so it does at the service, from so many lines. */
async function expectReport(
  page: Page,
  service: ServiceControl,
  total: string,
  lines: { mileages: number; costs: number },
) {
  await expect(page.getByText(total, { exact: true }).first()).toBeVisible()
  const id = (await service.records('mileage')).at(-1).travelExpense
  const { amount } = await service.records(`report/${id}`)
  expect(amount).toBe(Number(total.replace(/\D/g, '')) / 100)
  expect(await service.records(`mileage?travelExpense=${id}`)).toHaveLength(lines.mileages)
  expect(await service.records(`cost?travelExpense=${id}`)).toHaveLength(lines.costs)
}

test('a trip there and back gives what its summary says, whatever happens on the way', async ({
  page,
  service,
}) => {
  await openReports(page, 'Kari')
  const next = control(page, 'Next')
  await press(page, 'Create')
  await press(page, 'Mileage allowance')
  await expect(control(page, 'Departure from Oslo, Norge')).toBeVisible()
  await choosePlace(page, 'Destination', 'Lillehammer')
  await page.getByTestId('add-route-point-icon').click()
  await choosePlace(page, 'Destination', 'Hamar')
  await press(page, 'Round trip', 'radio')

  const handle = page.getByTestId('drag-icon').first()
  // A busy machine may miss a drag, or see it late.
  await expect(async () => {
    if ((await handle.getAttribute('aria-label')) === 'Move, Hamar') return
    const { x, y } = (await handle.boundingBox())!
    await page.mouse.move(x + 10, y + 20)
    await page.mouse.down()
    // At a person's pace: of a quicker one half is missed.
    for (let way = 20; way <= 80; way += 10) {
      await page.mouse.move(x + 10, y + way)
      await pause(50)
    }
    await page.mouse.up()
    await expect(handle).toHaveAccessibleName('Move, Hamar', { timeout: 2000 })
  }).toPass()

  await pressOn(next)
  await press(page, 'Trailer', 'switch')
  await press(page, 'Passengers', 'switch')
  await press(page, 'Add passenger')
  await choose(page, 'Ingrid Solberg')
  await press(page, 'Include toll cost', 'switch')
  await service.rule({ path: 'lookup/tripV2', delay: 500 })
  await control(page, 'Electric', 'radio').dblclick()
  await pressOn(next)
  await expect(page.getByText('2 688,00 NOK')).toBeVisible()

  // The toll is refused, and then the answer to the trip itself gets lost.
  await service.rule({ method: 'POST', path: 'travelExpense/cost', status: 500 })
  await pressOn(next)
  await readFailure(page)
  await service.rule({ method: 'PUT', path: 'travelExpense/mileageAllowance/*', loseAnswer: true })
  await next.dblclick()
  await expectReport(page, service, 'NOK 2,688.00', { mileages: 3, costs: 1 })
  const trips = await service.records('mileage')
  expect(trips.at(-1)).toMatchObject({
    drivingStops: [{ locationName: 'Hamar' }, { locationName: 'Lillehammer' }],
  })

  await press(page, /^Oslo, Norge/)
  await press(page, 'Back')
  await press(page, /^Oslo, Norge/)
  await page.getByRole('textbox', { name: 'Distance' }).fill('100')
  await pressOn(next)
  await press(page, 'Trailer', 'switch')
  await pressOn(next)
  await expect(page.getByText('712,00 NOK')).toBeVisible()
  await service.rule({ path: 'travelExpense*', delay: 300, times: 0 })
  await control(page, 'Save').dblclick()
  await expectReport(page, service, 'NOK 712.00', { mileages: 2, costs: 1 })
  await service.clearRules()

  await control(page, 'Copy mileage, Oslo, Norge').focus()
  await page.keyboard.press('Enter')
  await expectReport(page, service, 'NOK 1,424.00', { mileages: 4, costs: 2 })

  // The same from the menu: refused, and then slow with an answer that gets lost.
  await press(page, /^Oslo, Norge/)
  await pressOn(next)
  await pressOn(next)
  await press(page, 'More options')
  const copy = control(page, 'Copy mileage')
  await service.rule({ method: 'POST', path: 'travelExpense/mileageAllowance', status: 500 })
  await copy.click()
  await readFailure(page)
  await service.rule({ method: 'POST', path: 'travelExpense/cost', loseAnswer: true })
  await service.rule({ path: 'travelExpense*', delay: 300, times: 0 })
  await copy.dblclick()
  await expectReport(page, service, 'NOK 2,136.00', { mileages: 6, costs: 3 })
  await service.clearRules()
  await press(page, 'Back')
  await expect(page.getByRole('heading', { name: 'Travels & expenses' })).toBeVisible()
})

test('a trip on an open report starts from its travel, and can be used again', async ({
  page,
  service,
}) => {
  const travelDetails = {
    departureFrom: 'Oslo',
    destination: 'Drammen',
    purpose: 'Kurs',
    departureDate: '2026-03-02',
    returnDate: '2026-03-02',
  }
  const report = { company: 5094, employee: OLA, number: 90, date: '2026-03-02', travelDetails }
  const { id } = await service.add('report', report)
  await openReports(page, 'Ola')
  const next = control(page, 'Neste')
  const addTrip = async () => {
    await press(page, 'Legg til')
    await press(page, 'Kjøring')
  }

  await press(page, /^Drammen/)
  await addTrip()
  await expect(page.getByRole('textbox', { name: 'Distanse' })).toHaveValue('46,80')
  await pressOn(next)
  await press(page, 'Inkluder bompenger', 'switch')
  await press(page, 'Firmabil', 'switch')
  await pressOn(next)
  await expect(page.getByText('234,00 NOK')).toBeVisible()
  await pressOn(next)
  await expectReport(page, service, 'NOK 234,00', { mileages: 1, costs: 0 })

  // Another way, thrown away, and then the former once more.
  await addTrip()
  await press(page, 'Tur-retur', 'radio')
  await press(page, 'Tilbake')
  await press(page, 'JA')
  await addTrip()
  await press(page, /^Oslo – Drammen/)
  await pressOn(next)
  await pressOn(next)
  await press(page, 'Flere valg')
  await press(page, 'Favoritter/siste kjøringer')
  await pressOn(next)
  await expectReport(page, service, 'NOK 468,00', { mileages: 2, costs: 0 })

  await press(page, /^Drammen 2/)
  await press(page, 'Rediger', 'link')
  await press(page, /^Favoritt, Oslo/)
  await press(page, 'Tilbake')
  await pressOn(next)
  await pressOn(next)
  await press(page, 'Flere valg')
  await service.rule({ method: 'DELETE', path: 'travelExpense/*', loseAnswer: true })
  await press(page, 'Slett denne kjøringen')
  await expectReport(page, service, 'NOK 234,00', { mileages: 1, costs: 0 })

  await service.change(`report/${id}`, { state: 'DELIVERED' })
  await press(page, 'Tilbake')
  await press(page, 'Leverte', 'tab')
  await press(page, /^Drammen/)
  await press(page, /^Drammen 2/)
  await expect(control(page, 'Én vei', 'radio')).toBeDisabled()
  await pressOn(next)
  await pressOn(next)
  await expect(page.getByText('234,00 NOK')).toBeVisible()
  await expect(next).toBeHidden()
})

test('a trip that is saved while its user has gone elsewhere moves nobody', async ({
  page,
  service,
}) => {
  await openReports(page, 'Kari')
  const next = control(page, 'Next')
  await press(page, 'Create')
  await press(page, 'Mileage allowance')
  await expect(control(page, 'Departure from Oslo, Norge')).toBeVisible()
  await choosePlace(page, 'Destination', 'Hamar')
  await pressOn(next)
  await pressOn(next)
  await expect(page.getByText('649,50 NOK')).toBeVisible()
  await service.rule({ method: 'POST', path: 'travelExpense/mileageAllowance', delay: 3000 })
  await pressOn(next)
  await service.push(KARI, 'SALARY', 'PAYSLIP')
  await page.getByRole('status').getByText('PAYSLIP').click()
  const payslips = page.getByRole('heading', { name: 'My salary' })
  await expect(payslips).toBeVisible()
  await expect.poll(async () => (await service.records('mileage')).at(-1).destination).toBe('Hamar')
  await expect(payslips).toBeVisible()
  await press(page, 'Back')
  await expect(control(page, /^Hamar/)).toBeVisible()
})

test('a trip that was begun in a tunnel finds its figures behind it', async ({ page, context }) => {
  await openReports(page, 'Kari')
  await press(page, 'Create')
  await press(page, 'Mileage allowance')
  await expect(control(page, 'Departure from Oslo, Norge')).toBeVisible()
  await press(page, 'Next')
  await press(page, 'Back')
  await context.setOffline(true)
  await choosePlace(page, 'Destination', 'Hamar')
  await press(page, 'Next')
  await press(page, 'Passengers', 'switch')
  await context.setOffline(false)
  await press(page, 'Add passenger')
  await choose(page, 'Ingrid Solberg')
  await press(page, 'Next')
  // 129.9 km with a passenger.
  await expect(page.getByText('779,40 NOK')).toBeVisible()
})

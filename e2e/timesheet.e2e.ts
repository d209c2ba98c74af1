import type { Locator, Page } from '@playwright/test'
import { choose, control, press, pressOn, readFailure, tapHour } from './controls.ts'
import type { ServiceControl } from './serviceControl.ts'
import { leaveAndReturn, signIn, typePin, unlock } from './signIn.ts'
import { expect, test } from './walk.ts'

/** A Wednesday. */
const NOW = '2026-03-11T09:00:00'
const TODAY = '2026-03-11'
const DAY = 24 * 60 * 60 * 1000
const OLA = 102
const KARI = 101

// Long roads, each with its refusals.
test.describe.configure({ timeout: 120_000 })
// The service writes the times of its own machine.
test.use({ timezoneId: Intl.DateTimeFormat().resolvedOptions().timeZone })

test.beforeEach(async ({ page, service }) => {
  await service.reset(NOW)
  await page.clock.install({ time: new Date(NOW) })
})

async function openTimesheet(page: Page, person: string) {
  await signIn(page, person)
  await press(page, /^(Timelistemodulen|Time sheet module)$/)
  await press(page, /^(Lukk|Close)$/)
}

async function expectNoHours(page: Page) {
  const empty = page.getByText('Ingen timer ført', { exact: true })
  await expect(empty.and(page.locator(':not([inert] *)'))).toBeInViewport({ ratio: 1 })
}

/** A finger that rests on an entry opens its menu. */
async function hold(page: Page, entry: Locator) {
  // While the pages turn, it may be found on the one that is leaving, and a page that comes to rest
  // takes the press away.
  await page.waitForTimeout(500)
  await expect(() => entry.hover({ position: { x: 15, y: 10 }, timeout: 5000 })).toPass()
  await page.mouse.down()
  await expect(page.getByRole('dialog')).toBeVisible()
  await page.mouse.up()
}

/** Turns a page of the days or weeks. */
async function turn(page: Page, steps: 1 | -1) {
  await page.mouse.move(190 + 140 * steps, 520)
  await page.mouse.down()
  await page.mouse.move(190 - 140 * steps, 520, { steps: 5 })
  await page.mouse.up()
}

type Entry = {
  id: number
  date: string
  hours: number
  project: number
  activity: number
  comment: string
}

const entriesOf = async (service: ServiceControl, employee: number, from = TODAY, to = from) =>
  ((await service.records(`entry?employee=${employee}`)) as Entry[])
    .filter(({ date }) => from <= date && date <= to)
    .map(({ date, hours, project, activity }) => ({ date, hours, project, activity }))

test('hours are logged, changed, moved and deleted, each of it once', async ({ page, service }) => {
  await openTimesheet(page, 'Ola')
  const sheet = page.getByRole('dialog')
  const logged = () => entriesOf(service, OLA)
  const save = control(page, 'Lagre')

  await press(page, 'Før timer')
  // The second press of a double press isn't one beside the form, which would close it.
  await control(page, 'Før timer').dblclick()
  await press(page, /^7t 30m/)
  // Nobody gets out while only the form has the hours.
  await service.rule({ method: 'POST', path: 'timesheet/entry', status: 500, delay: 500 })
  await save.click()
  await page.keyboard.press('Escape')
  await readFailure(page)
  expect(await logged()).toEqual([])
  await service.rule({ method: 'POST', path: 'timesheet/entry', delay: 1500 })
  await save.dblclick()
  await expect(sheet).toBeHidden()
  const office = { date: TODAY, hours: 7.5, project: 0, activity: 511 }
  expect(await logged()).toEqual([office])

  await press(page, /^Internaktivitet/)
  await press(page, /^8t/)
  await save.click()
  await expect(sheet).toBeHidden()
  expect(await logged()).toEqual([{ ...office, hours: 8 }])

  // The former hours stay until the new ones are there.
  await press(page, /^Internaktivitet/)
  await press(page, /^Aktivitet/)
  await choose(page, 'Kurs')
  await service.rule({ method: 'POST', path: 'timesheet/entry', status: 500, delay: 500 })
  await save.click()
  await page.keyboard.press('Escape')
  await readFailure(page)
  expect(await logged()).toEqual([{ ...office, hours: 8 }])
  await save.click()
  await expect(sheet).toBeHidden()
  expect(await logged()).toEqual([{ ...office, hours: 8, activity: 512 }])

  const course = control(page, /^Internaktivitet/)
  await service.rule({ method: 'DELETE', path: 'timesheet/entry/*', status: 500 })
  for (const isGone of [false, true]) {
    await hold(page, course)
    await press(page, 'Slett timer')
    await press(page, 'JA')
    if (!isGone) await readFailure(page)
    await expect(page.getByRole('alertdialog')).toBeHidden()
    expect(await logged()).toHaveLength(isGone ? 0 : 1)
  }
  await expect(course).toBeHidden()
})

/** Chooses a time of day in a form. */
async function pickTime(page: Page, field: 'timeStart' | 'timeStop', time: string) {
  await page.getByTestId(field).click()
  const [hour = '', minute = ''] = time.split(':')
  await control(page, 'hour', 'combobox').selectOption(hour)
  await control(page, 'minute', 'combobox').selectOption(minute)
  await press(page, 'Confirm')
}

test("a week that couldn't be read doesn't look like one without hours", async ({
  page,
  service,
}) => {
  await openTimesheet(page, 'Ola')
  await press(page, 'Tilbake')
  await service.rule({ path: 'timesheet/week', status: 500 })
  await press(page, 'Timelistemodulen')
  await readFailure(page)
  await press(page, /^Oi! Her gikk/)
  await expectNoHours(page)
})

test('a day is as wide as the screen, however much is written on it', async ({ page, service }) => {
  const comment = 'Byttet kledning på nordveggen, ventet på vinduene og ryddet tomten '.repeat(3)
  await service.add('entry', { employee: OLA, date: TODAY, hours: 2.5, activity: 511, comment })
  await openTimesheet(page, 'Ola')
  await expect(control(page, /^Internaktivitet/)).toBeInViewport({ ratio: 1 })
})

test('hours on the grid have a lunch break, and go past midnight', async ({ page, service }) => {
  await openTimesheet(page, 'Kari')
  const sheet = page.getByRole('dialog')
  const save = control(page, 'Save')
  const clocks = async () =>
    (
      (await service.records('clock')) as {
        id: number
        timeStart: string
        timeStop: string
        lunchBreakDuration: number
      }[]
    )
      .filter(({ id }) => id > 100000)
      .map(({ timeStart, timeStop, lunchBreakDuration }) => [
        timeStart,
        timeStop,
        lunchBreakDuration,
      ])

  await press(page, 'Settings', 'tab')
  await press(page, 'Log hours with timestamps', 'switch')
  await press(page, 'Lunch Break Setting', 'switch')
  await press(page, 'Day', 'tab')

  await tapHour(page, '10:00')
  await service.rule({ method: 'POST', path: 'timesheet/timeClock', status: 500 })
  await save.click()
  await readFailure(page)
  expect(await entriesOf(service, KARI)).toEqual([])
  await save.click()
  await expect(sheet).toBeHidden()
  expect(await clocks()).toEqual([[`${TODAY}T10:00:00`, `${TODAY}T11:00:00`, 0.5]])

  // The second share is refused: the first goes too.
  await tapHour(page, '12:00')
  await press(page, /^Activity/)
  await choose(page, 'Kurs')
  await pickTime(page, 'timeStart', '22:00')
  await pickTime(page, 'timeStop', '02:00')
  await service.rule({ method: 'POST', path: 'timesheet/timeClock', times: 1, delay: 500 })
  await service.rule({ method: 'POST', path: 'timesheet/timeClock', status: 500 })
  await save.click()
  await readFailure(page)
  expect(await clocks()).toHaveLength(1)
  await save.click()
  await expect(sheet).toBeHidden()
  expect((await clocks()).slice(1)).toEqual([
    [`${TODAY}T22:00:00`, `${TODAY}T23:59:59`, 0],
    ['2026-03-12T00:00:00', '2026-03-12T02:00:00', 0],
  ])
})

test('a time that was chosen stays when the day of the hours changes', async ({ page }) => {
  await openTimesheet(page, 'Kari')
  await press(page, 'Settings', 'tab')
  await press(page, 'Log hours with timestamps', 'switch')
  await press(page, 'Week', 'tab')
  await expect(page.getByRole('heading', { name: 'Week: 0h' })).toBeVisible()
  await press(page, 'Register hours')
  await press(page, 'Register hours')
  const choose = async (day: string) => {
    await press(page, /^Date/)
    await press(page, day)
    await press(page, 'Confirm')
  }
  // Until then it follows the day, which was worked until four.
  await choose('Thursday 5. March 2026')
  await expect(page.getByTestId('timeStart')).toContainText('16:00')
  await choose('Wednesday 11. March 2026')
  await pickTime(page, 'timeStop', '12:00')
  await choose('Thursday 5. March 2026')
  await expect(page.getByTestId('timeStart')).toContainText('08:00')
  await expect(page.getByTestId('timeStop')).toContainText('12:00')
})

test.describe('abroad', () => {
  test.use({ timezoneId: 'America/New_York' })

  test('clocks keep their times, and one that runs counts from its start', async ({
    page,
    service,
  }) => {
    await openTimesheet(page, 'Kari')
    await control(page, 'Start time clock').click()
    await control(page, 'Stop time clock').waitFor()
    await page.clock.fastForward('01:00:00')
    await expect(page.getByText(/^01:00:/).first()).toBeVisible()
    await unlock(page)
    await press(page, 'Time sheet module')
    await expect(page.getByText(/^01:00:/).first()).toBeVisible()

    await press(page, 'Week', 'tab')
    await press(page, 'Copy last week')
    await expect(page.getByRole('heading', { name: 'Week: 37.5h' })).toBeVisible()
    const clocks = (await service.records('clock')) as { timeStart: string; timeStop: string }[]
    expect(clocks.map(({ timeStart, timeStop }) => [timeStart, timeStop])).toContainEqual([
      '2026-03-10T08:00:00',
      '2026-03-10T16:00:00',
    ])
  })
})

for (const [day, from, to] of [
  ['2026-03-29', '03:00', '04:00'],
  ['2026-10-25', '02:00', '03:00'],
] as const) {
  test(`02:00 on the grid of ${day}, when the clocks change`, async ({ page, service }) => {
    await service.reset(`${day}T09:00:00`)
    await page.clock.setSystemTime(new Date(`${day}T09:00:00`))
    await openTimesheet(page, 'Kari')
    await press(page, 'Settings', 'tab')
    await press(page, 'Log hours with timestamps', 'switch')
    await press(page, 'Day', 'tab')
    await tapHour(page, '02:00')
    await expect(page.getByTestId('timeStart')).toContainText(from)
    await expect(page.getByTestId('timeStop')).toContainText(to)
    await press(page, 'Save')
    await expect(page.getByRole('dialog')).toBeHidden()
    expect(await entriesOf(service, KARI, day)).toHaveLength(1)
  })

  test(`work goes on after the night of ${day}`, async ({ page, service }) => {
    await service.reset(`${day}T09:00:00`)
    await page.clock.setSystemTime(new Date(`${day}T09:00:00`))
    const work = { employee: KARI, date: day, project: 2001, activity: 501 }
    const { id } = await service.add('entry', work)
    const [timeStart, timeStop] = [`${day}T00:00:00`, `${day}T08:00:00`]
    await service.add('clock', { date: day, timeStart, timeStop, timesheetEntry: id })
    await openTimesheet(page, 'Kari')
    await press(page, 'Settings', 'tab')
    await press(page, 'Log hours with timestamps', 'switch')
    await press(page, 'Day', 'tab')
    await expect(control(page, /^Nybygg/)).toBeVisible()
    await press(page, 'Register hours')
    await press(page, 'Register hours')
    await expect(page.getByTestId('timeStart')).toContainText('08:00')
  })
}

test('nobody is asked for hours again that are saved when the plant is out of reach', async ({
  page,
  service,
}) => {
  await openTimesheet(page, 'Kari')
  await service.rule({ path: '/functions/updatePlantScore', drop: true })
  await press(page, 'Register hours')
  await press(page, 'Register hours')
  await press(page, '1h')
  await press(page, 'Save')
  await expect(page.getByText('Day: 1h')).toBeVisible()
  await expect(page.getByRole('alertdialog')).toBeHidden()
  const score = async () => (await service.records(`plant?employeeId=${KARI}`))[0].currentScore
  expect(await score()).toBe(12)
  // The next thing that succeeds shows that the network is back.
  await page.clock.fastForward('00:02')
  await press(page, 'Back')
  await expect(control(page, 'Time sheet module')).toContainText('1 hour registered today')
  await page.clock.fastForward('00:04')
  await expect.poll(score).toBe(13)
})

test('a clock is started, moved to other work and stopped', async ({ page, service }) => {
  await openTimesheet(page, 'Ola')
  const stop = control(page, 'Stopp stemplingsur')
  const counted = async () => {
    const clocks = (await service.records('clock')) as { id: number }[]
    return clocks.filter(({ id }) => id > 100000).length
  }

  const suggested = control(page, 'Start stemplingsur')
  await service.rule({ method: 'PUT', path: 'timesheet/timeClock/:start', status: 500 })
  await suggested.click()
  await readFailure(page)
  await service.rule({ method: 'PUT', path: 'timesheet/timeClock/:start', delay: 1000 })
  await suggested.dblclick()
  await expect(stop).toBeVisible()
  expect(await counted()).toBe(1)

  await page.clock.fastForward('01:00:00')
  await expect(page.getByText(/^01:00:/).first()).toBeVisible()

  await press(page, 'Før timer')
  await press(page, 'Åpne stemplingsur')
  await press(page, /^Start/)
  await expect(control(page, /^Nybygg/)).toBeVisible()
  expect(await counted()).toBe(2)

  await service.rule({ method: 'PUT', path: 'timesheet/timeClock/*', status: 500 })
  await stop.click()
  await readFailure(page)
  await stop.dblclick()
  await expect(stop).toBeHidden()
  expect(await entriesOf(service, OLA)).toHaveLength(2)
})

test('hours are copied once, however often and slowly', async ({ page, service }) => {
  await openTimesheet(page, 'Ola')
  const week = () => entriesOf(service, OLA, '2026-03-09', '2026-03-15')
  const daysOf = async (from: string, to: string) =>
    (await entriesOf(service, OLA, from, to)).map(({ date }) => date.slice(-2))

  await press(page, /^mars 10/)
  await expect(page.getByText('Dag: 7,5t')).toBeVisible()
  const entry = control(page, /^Nybygg.*7,5$/)
  await hold(page, entry)
  await press(page, 'Kopier til neste dag')
  await expect(control(page, /^mars 11/)).toHaveAttribute('aria-current', 'true')
  await expect(entry).toBeVisible()
  expect(await daysOf('2026-03-09', '2026-03-15')).toEqual(['09', '10', '11'])

  await hold(page, entry)
  await service.rule({ method: 'POST', path: 'timesheet/entry', status: 500 })
  await press(page, 'Kopier til resten av uken')
  await readFailure(page)
  await expect.poll(() => daysOf('2026-03-09', '2026-03-15')).toEqual(['09', '10', '11', '13'])

  // Next week: the third of five copies is refused, then the rest isn't offered again.
  await press(page, 'Uke', 'tab')
  await turn(page, 1)
  const copy = control(page, 'Kopier forrige uke')
  await service.rule({ method: 'POST', path: 'timesheet/entry', delay: 300, times: 2 })
  await service.rule({ method: 'POST', path: 'timesheet/entry', status: 500 })
  await copy.dblclick()
  await readFailure(page)
  await expect(copy).toBeHidden()
  expect(await daysOf('2026-03-16', '2026-03-22')).toEqual(['16', '17'])
  expect(await week()).toHaveLength(4)
})

test('what was saved unheard is there once', async ({ page, service }) => {
  await openTimesheet(page, 'Ola')
  const sheet = page.getByRole('dialog')
  const save = control(page, 'Lagre')
  const office = { date: TODAY, hours: 7.5, project: 0, activity: 511 }

  await press(page, 'Før timer')
  await press(page, 'Før timer')
  await press(page, /^7t 30m/)
  await service.rule({ method: 'POST', path: 'timesheet/entry', loseAnswer: true })
  await save.click()
  await expect(sheet).toBeHidden()
  await expect(page.getByText('Dag: 7,5t')).toBeVisible()
  expect(await entriesOf(service, OLA)).toEqual([office])

  // The connection is gone altogether, and what the user says next takes the place of those hours.
  await press(page, 'Før timer')
  await press(page, 'Før timer')
  await press(page, /^Aktivitet/)
  await choose(page, 'Kurs')
  await press(page, /^1t/)
  await service.rule({ method: 'POST', path: 'timesheet/entry', loseAnswer: true })
  await service.rule({ path: 'timesheet/*', drop: true, times: 0 })
  await save.click()
  await expect(page.getByText('Vi mistet kontakten med deg 😢')).toBeVisible()
  await expect(save).toBeEnabled()
  expect(await entriesOf(service, OLA)).toHaveLength(2)
  await service.clearRules()
  await press(page, /^0t 30m/)
  await save.click()
  await expect(sheet).toBeHidden()
  await expect(page.getByText('Dag: 8t')).toBeVisible()
  expect(await entriesOf(service, OLA)).toEqual([office, { ...office, hours: 0.5, activity: 512 }])
})

test('the keyboard reaches what an entry and the floating button offer', async ({
  page,
  service,
}) => {
  await openTimesheet(page, 'Ola')
  await press(page, /^mars 10/)
  const entry = control(page, /^Nybygg.*7,5$/)
  await expect(entry).toBeInViewport({ ratio: 1 })
  await entry.focus()
  await page.keyboard.press('Shift+F10')
  await expect(control(page, 'Kopier til neste dag')).toBeVisible()
  await page.keyboard.press('Tab')
  await page.keyboard.press('Enter')
  await expect(control(page, /^mars 11/)).toHaveAttribute('aria-current', 'true')
  await expect(entry).toBeVisible()
  expect(await entriesOf(service, OLA)).toHaveLength(1)

  // From the floating button to what it offers, into the form and back.
  const add = control(page, 'Før timer')
  await add.focus()
  await page.keyboard.press('Enter')
  await page.keyboard.press('Tab')
  await expect(control(page, 'Åpne stemplingsur')).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(control(page, 'Åpne stemplingsur')).toBeHidden()
  await expect(add).toBeFocused()
  for (const key of ['Enter', 'Tab', 'Enter']) await page.keyboard.press(key)
  const form = page.getByRole('dialog', { name: 'Før timer' })
  await expect(form).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(form).toBeHidden()
  await expect(add).toBeFocused()
})

test('a finger that has opened a menu closes nothing when it is lifted', async ({ page }) => {
  await openTimesheet(page, 'Ola')
  await press(page, /^mars 10/)
  const entry = control(page, /^Nybygg.*7,5$/)
  // Waits until its page has come to rest.
  await entry.hover()
  const { x, y } = (await entry.boundingBox()) ?? { x: 0, y: 0 }
  const hand = await page.context().newCDPSession(page)
  const touchPoints = [{ x: x + 30, y: y + 20 }]
  await hand.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints })
  const item = control(page, 'Kopier til neste dag')
  await expect(item).toBeVisible()
  await hand.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await page.clock.runFor(1000)
  await expect(item).toBeVisible()
  await page.touchscreen.tap(200, 450)
  await expect(page.getByRole('dialog')).toBeHidden()
})

test('overtime is registered, changed and deleted', async ({ page, service }) => {
  await openTimesheet(page, 'Kari')
  const sheet = page.getByRole('dialog')
  const save = control(page, 'Save')
  const counts = async () =>
    ((await service.records(`overtime?employee=${KARI}`)) as { date: string; count: number }[])
      .filter(({ date }) => date === TODAY)
      .map(({ count }) => count)

  await press(page, 'Register hours')
  await press(page, /overtime/i)
  await press(page, /^Overtime\/allowance/)
  await choose(page, 'Overtid 50 %')
  const create = { path: 'timesheet/salaryTypeSpecification', method: 'POST' }
  await page.getByRole('textbox').first().fill('1')
  await service.rule({ ...create, status: 500 })
  await save.click()
  await readFailure(page)
  // Saved, but nobody hears of it: what the user says next takes its place.
  await service.rule({ ...create, loseAnswer: true })
  await service.rule({ path: 'timesheet/*', drop: true, times: 0 })
  await save.click()
  await expect(page.getByText(/^We lost contact/)).toBeVisible()
  await expect(save).toBeEnabled()
  expect(await counts()).toEqual([1])
  await service.clearRules()
  // With a comma, what follows is a part of the hour.
  await page.getByRole('textbox').first().click()
  await page.keyboard.type('2,5')
  await save.click()
  await expect(sheet).toBeHidden()
  expect(await counts()).toEqual([2.5])

  await press(page, 'Overtime/allowance')
  // It slides in from beside the screen.
  await expect(control(page, /^Overtid 50 %/)).toBeInViewport({ ratio: 1 })
  await press(page, /^Overtid 50 %/)
  await page.getByRole('textbox').first().click()
  await page.keyboard.type('12,25')
  await save.click()
  await expect(sheet).toBeHidden()
  expect(await counts()).toEqual([12.25])

  await press(page, /^Overtid 50 %/)
  await press(page, 'Delete')
  await expect(sheet).toBeHidden()
  expect(await counts()).toEqual([])
})

test('the project list is read to its end, and shows all of it again after a search', async ({
  page,
  service,
}) => {
  await openTimesheet(page, 'Ola')
  // The round button, and the first of what it offers.
  await press(page, 'Før timer')
  await press(page, 'Før timer')
  const open = () => press(page, /^Prosjekt/)
  const scroll = async (distance: number) => {
    await page.mouse.move(190, 600)
    await page.mouse.wheel(0, distance)
  }
  const pages = async () =>
    (await service.requests())
      .filter(({ path }) => path === 'project/>forTimeSheet')
      .map(({ query }) => query.from)

  await service.rule({ path: 'project/>forTimeSheet', query: { from: '100' }, status: 500 })
  await open()
  // What is still sliding in doesn't scroll.
  await page.getByTestId('SelectItemNybygg').hover()
  await scroll(20_000)
  await readFailure(page)
  await scroll(-20_000)
  await scroll(20_000)
  const last = page.getByTestId('SelectItemTilbud hytte')
  await expect(last).toBeVisible()
  await scroll(-20_000)
  await scroll(20_000)
  await expect.poll(pages).toEqual(['0', '100', '100', '200'])

  const search = page.getByRole('textbox', { name: 'Søk' })
  await search.fill('zz')
  await expect(page.getByText('Søket ditt ga dessverre ingen treff.')).toBeVisible()
  await search.fill('Brygge')
  await choose(page, 'Brygge i Florø')
  await open()
  await expect(page.getByTestId('SelectItemNybygg')).toBeVisible()
})

test('weeks and months are completed and opened again, and locked hours stay', async ({
  page,
  service,
}) => {
  const approved = { employee: OLA, year: 2026, week: 10, completed: true, approved: true }
  await service.add('weekStatus', approved)
  await openTimesheet(page, 'Ola')
  const button = control(page, 'Ferdig', 'checkbox')
  for (const [tab, path] of [
    ['Uke', 'timesheet/week/:complete'],
    ['Oversikt', 'timesheet/month/:complete'],
  ] as const) {
    await press(page, tab, 'tab')
    await service.rule({ method: 'PUT', path, status: 500 })
    await button.click()
    await readFailure(page)
    await expect(button).not.toBeChecked()
    await pressOn(button, { clickCount: 2 })
    await expect(button).toBeChecked()
    await pressOn(button)
    await expect(button).not.toBeChecked()
  }
  const requests = await service.requests()
  const accepted = requests
    .filter(
      ({ method, path, status }) => method === 'PUT' && path.startsWith('time') && status === 200,
    )
    .map(({ path }) => path)
  expect(accepted).toEqual([
    'timesheet/week/:complete',
    'timesheet/week/:reopen',
    'timesheet/month/:complete',
    'timesheet/month/:reopen',
  ])

  // Behind another tab no key reaches the button, which would complete the month unseen.
  const hidden = await button.elementHandle()
  await press(page, 'Uke', 'tab')
  await expect(control(page, 'Uke', 'tab')).toHaveAttribute('aria-selected', 'true')
  await hidden?.focus()
  expect(await hidden?.evaluate(element => element === document.activeElement)).toBe(false)
  await turn(page, -1)
  await expect(page.getByRole('heading', { name: 'Uke: 38t' })).toBeVisible()
  await press(page, /^Montering, 8/)
  await expect(page.getByText(/^Disse timene kan ikke endres/)).toBeVisible()
  await expect(control(page, /^8t/)).toBeDisabled()
  await expect(control(page, 'Slett')).toBeDisabled()

  // The day empties the state as it is left, and the month is read again.
  await press(page, 'Lukk')
  for (const tab of ['Oversikt', 'Dag']) await press(page, tab, 'tab')
  await expect(page.getByText('Dag: 0t')).toBeVisible()
  await press(page, 'Tilbake')
  await expect(page.getByText('53,5 timer')).toBeVisible()
})

test('a reminder opens above the hours of another day', async ({ page, service }) => {
  await openTimesheet(page, 'Kari')
  await press(page, /^March 9/)
  // The menu, and what it offers.
  for (let step = 0; step < 2; step++) await press(page, 'Register hours')
  await press(page, '1h')
  await service.push(KARI, 'HOURLIST', 'DAILY_TIMESHEET_NOTIFICATION')
  await page.getByRole('status').getByText('HOURLIST').click()
  await expect(control(page, /^March 11/)).toHaveAttribute('aria-current', 'true')
  await press(page, 'Back')
  await press(page, 'Save')
  await expect(page.getByRole('heading', { name: 'Day: 1h' })).toBeVisible()
  expect(await entriesOf(service, KARI, '2026-03-09')).toMatchObject([
    { date: '2026-03-09', hours: 1 },
  ])
})

test('a look at the vacation leaves the month that was chosen', async ({ page }) => {
  await openTimesheet(page, 'Ola')
  await press(page, 'Oversikt', 'tab')
  const month = control(page, 'Måned', 'combobox')
  await month.selectOption('2026-02')
  await press(page, 'Ferie', 'radio')
  await press(page, 'Timer', 'radio')
  await expect(month).toHaveValue('2026-02')
})

test('quick changes of the reminder add up', async ({ page, service }) => {
  await openTimesheet(page, 'Ola')
  await press(page, 'Innstillinger', 'tab')
  await service.rule({ path: '/functions/updateTimesheetNotificationsSettings', delay: 700 })
  for (const day of ['mandag', 'lørdag', 'søndag']) await press(page, day, 'checkbox')
  const reminder = async () => {
    const [record] = (await service.records(`reminder?employeeId=${OLA}`)) as {
      notificationsDays: Record<string, boolean>
    }[]
    return record?.notificationsDays
  }
  await expect
    .poll(reminder)
    .toEqual({ MO: false, TU: true, WE: true, TH: true, FR: true, SA: true, SU: true })
})

test('the timesheet shows today, also days later', async ({ page, service }) => {
  await service.rule({ path: 'timesheet/week', delay: 2000 })
  await openTimesheet(page, 'Ola')
  // No hours and hours that aren't known yet are two things.
  await expect(page.getByText('Dag: –')).toBeVisible()
  await expect(page.getByText('Dag: 0t')).toBeVisible()
  await expect(control(page, /^mars 11/)).toHaveAttribute('aria-current', 'true')
  await leaveAndReturn(page, 3 * DAY)
  await typePin(page)
  await expect(control(page, /^mars 14/)).toHaveAttribute('aria-current', 'true')
})

test('hours that were typed yesterday are logged on yesterday, and today shows its own', async ({
  page,
  service,
}) => {
  await openTimesheet(page, 'Ola')
  await press(page, 'Før timer')
  await press(page, 'Før timer')
  await press(page, /^7t 30m/)
  await leaveAndReturn(page, DAY)
  await typePin(page)
  await press(page, 'Lagre')
  await expect(page.getByRole('dialog')).toBeHidden()
  expect(await entriesOf(service, OLA, TODAY, '2026-03-12')).toMatchObject([{ date: TODAY }])

  await expect(control(page, /^mars 12/)).toHaveAttribute('aria-current', 'true')
  await expectNoHours(page)
})

import type { AddressInfo } from 'node:net'
import { type BrowserContext, chromium, type Page } from '@playwright/test'
import { PIN, signIn } from '../e2e/signIn.ts'
import { startService } from '../service/main.ts'
import { TEXT } from '../src/i18n/texts.ts'
import { findChromium } from './chromium.ts'
import { exportApp } from './expo.ts'
import { serveBuild } from './staticServer.ts'
import { buildForWeb } from './webBuild.ts'

// What people wait for, with the processor slowed down four times. Times alone say little, since no two
// machines are the same: each is held against another one of the same run.
const RUNS = 7
/** What is short is measured more often: other work on the machine disturbs it the most. */
const VISITS_A_RUN = 3
const FIRST_VISITS = 41
const BARS = { login: 1.5, home: 0.6, module: 1 }

const START = '[data-testid=ready], [data-testid=login-button], [data-testid=hidden-pin-code-input]'
const TITLE = '[role=heading], h1, h2'
/** The home screen's cards, in either language. */
const CARD = Object.entries(TEXT)
  .filter(([key]) => /^A11Y_LABEL_.*_MODULE$/.test(key))
  .flatMap(([, { no, en }]) => [`[aria-label="${no}"]`, `[aria-label="${en}"]`])
  .join(', ')

/** A hurried thumb, in milliseconds. */
const BEFORE_A_PRESS = 600
const BETWEEN_DIGITS = 200
/** The PIN screen shows the last digit for as long, on a quick machine too. */
const AFTER_THE_LAST_DIGIT = 250

const median = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 1] ?? 0
const pause = (time: number) => new Promise(resolve => setTimeout(resolve, time))

// The page notes by itself when something stands, free of this script's pace.
type Noting = { noted?: Promise<number> }

/** Notes how long a page takes from its beginning to its first screen. */
function noteStart(ready: string) {
  ;(globalThis as Noting).noted = new Promise(resolve => {
    const look = () => {
      if (document.querySelector(ready)) resolve(performance.now())
      else requestAnimationFrame(look)
    }
    requestAnimationFrame(look)
  })
}

/** Notes how long it takes from an event to something that wasn't there before. */
function noteAnswer([event, wanted]: [event: string, wanted: string]) {
  const before = new Set(document.querySelectorAll(wanted))
  ;(globalThis as Noting).noted = new Promise(resolve => {
    const begin = ({ timeStamp }: Event) => {
      const look = () => {
        const found = [...document.querySelectorAll(wanted)].some(
          element => !before.has(element) && element.checkVisibility(),
        )
        if (found) resolve(performance.now() - timeStamp)
        else requestAnimationFrame(look)
      }
      requestAnimationFrame(look)
    }
    addEventListener(event, begin, { capture: true, once: true })
  })
}

const noted = (page: Page) => page.evaluate(() => (globalThis as Noting).noted!)

async function slowPage(context: BrowserContext) {
  const page = await context.newPage()
  const session = await context.newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.addInitScript(noteStart, START)
  return page
}

await buildForWeb('dist/web')
await exportApp(['web'], 'dist/empty', 'scripts/emptyPage')

const service = await startService()
const servers = [await serveBuild('dist/empty'), await serveBuild('dist/web')]
const [emptyPage = '', app = ''] = servers.map(
  server => `http://localhost:${(server.address() as AddressInfo).port}`,
)
const browser = await chromium.launch({
  executablePath: findChromium(),
  args: [`--host-resolver-rules=MAP localhost:4010 127.0.0.1:${new URL(service.origin).port}`],
})
const openContext = () =>
  browser.newContext({ baseURL: app, viewport: { width: 390, height: 844 } })

async function timeFirstVisit(address: string) {
  const context = await openContext()
  const page = await slowPage(context)
  await page.goto(address)
  const time = await noted(page)
  await context.close()
  return time
}

/** The introductions come above the home screen, each at some visit. */
function skipIntroductions() {
  const record = JSON.parse(localStorage.getItem('persist:root') ?? '{}')
  const infoFlows = {
    isMyAccessOverviewSeen: { isSeen: true, count: 3 },
    movePaymentsInfoFlowSeen: true,
    bankModuleInfoFlowSeen: true,
  }
  record.seenFlags = JSON.stringify({ ...JSON.parse(record.seenFlags), infoFlows })
  localStorage.setItem('persist:root', JSON.stringify(record))
}

// First, since another page that is open takes its share of the processor.
const empty: number[] = []
const login: number[] = []
for (let visit = 0; visit < FIRST_VISITS; visit++) {
  empty.push(await timeFirstVisit(emptyPage))
  login.push(await timeFirstVisit(app))
}

const context = await openContext()
const setUp = await context.newPage()
await signIn(setUp, 'Kari')
await setUp.goto('about:blank')
await setUp.goto('/auth.html')
await setUp.evaluate(skipIntroductions)
await setUp.close()
const page = await slowPage(context)

const start: number[] = []
const home: number[] = []
const modules = new Map<string, number[]>()

for (let run = 0; run < RUNS; run++) {
  for (let visit = 0; visit < VISITS_A_RUN; visit++) {
    await page.goto(app)
    start.push(await noted(page))
    await pause(BEFORE_A_PRESS)
    await page.keyboard.type(PIN.slice(0, -1), { delay: BETWEEN_DIGITS })
    await page.evaluate(noteAnswer, ['keydown', CARD] as [string, string])
    await page.keyboard.type(PIN.slice(-1))
    home.push((await noted(page)) - AFTER_THE_LAST_DIGIT)
  }

  const cards = await page.locator(CARD).evaluateAll(all => all.map(card => card.ariaLabel ?? ''))
  // Each is the first one after a start now and then.
  const inTurn = [...cards.slice(run % cards.length), ...cards.slice(0, run % cards.length)]
  for (const card of inTurn) {
    await pause(BEFORE_A_PRESS)
    await page.evaluate(noteAnswer, ['click', TITLE] as [string, string])
    await page.locator(`[aria-label="${card}"]`).click()
    modules.set(card, [...(modules.get(card) ?? []), await noted(page)])
    await page.goBack()
  }
  // The last way back ends by itself: a new visit would be refused meanwhile.
  await pause(BEFORE_A_PRESS)
}
await browser.close()
for (const server of servers) server.close()
await service.close()

/** Tells how often one time fits into the other, and whether that holds the bar. */
function compare(what: string, times: number[], beside: number[], bar: number) {
  const ratio = median(times) / median(beside)
  const holds = ratio <= bar
  console.log(
    `${holds ? ' ' : '!'} ${what.padEnd(34)} ${median(times).toFixed(0).padStart(5)} ms  ${ratio.toFixed(2)} (at most ${bar})`,
  )
  if (!holds) process.exitCode = 1
}

console.log(
  `\nMedians. Empty page ${median(empty).toFixed(0)} ms, PIN screen ${median(start).toFixed(0)} ms.`,
)
compare('Login screen, to an empty page', login, empty, BARS.login)
compare('Home cards, to the PIN screen', home, start, BARS.home)
for (const [card, times] of modules)
  compare(`${card}, to the PIN screen`, times, start, BARS.module)

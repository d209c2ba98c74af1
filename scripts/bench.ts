import type { AddressInfo } from 'node:net'
import { chromium, type Browser } from '@playwright/test'
import { findChromium } from './chromium.ts'
import { exportApp } from './expo.ts'
import { serveBuild } from './staticServer.ts'
import { buildForWeb } from './webBuild.ts'

// How long the login screen takes to stand, beside an empty page of the same toolkit in the same
// run, both with the processor slowed down four times.
const RUNS = 9
const BAR = 2

const pages = {
  empty: { folder: 'dist/empty', ready: '[data-testid=ready]' },
  login: { folder: 'dist/web', ready: '[data-testid=login-button]' },
}

async function timeToReady(browser: Browser, url: string, ready: string) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } })
  const page = await context.newPage()
  const session = await context.newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  // The page itself notes the first frame in which the element stands, free of the test's own pace.
  await page.addInitScript(selector => {
    const look = () => {
      if (document.querySelector(selector)) performance.mark('ready')
      else requestAnimationFrame(look)
    }
    requestAnimationFrame(look)
  }, ready)
  await page.goto(url)
  await page.waitForFunction(() => performance.getEntriesByName('ready').length > 0)
  const time = await page.evaluate(() => performance.getEntriesByName('ready')[0]!.startTime)
  await context.close()
  return time
}

const median = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 1]!

await buildForWeb(pages.login.folder)
await exportApp(['web'], pages.empty.folder, 'scripts/emptyPage')

const browser = await chromium.launch({ executablePath: findChromium() })
const times = { empty: [] as number[], login: [] as number[] }
const servers = {
  empty: await serveBuild(pages.empty.folder),
  login: await serveBuild(pages.login.folder),
}
for (let run = 0; run <= RUNS; run++) {
  for (const name of ['empty', 'login'] as const) {
    const { port } = servers[name].address() as AddressInfo
    const time = await timeToReady(browser, `http://localhost:${port}`, pages[name].ready)
    // The first round only warms the browser.
    if (run) times[name].push(time)
  }
}
await browser.close()
servers.empty.close()
servers.login.close()

const [empty, login] = [median(times.empty), median(times.login)]
const ratio = login / empty
console.log(`Empty page ${empty.toFixed(0)} ms, login screen ${login.toFixed(0)} ms`)
console.log(`Ratio ${ratio.toFixed(2)} (the bar is ${BAR})`)
process.exitCode = ratio > BAR ? 1 : 0

import { execFileSync } from 'node:child_process'
import { accessSync, constants, existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { chromium } from '@playwright/test'

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome']
const APPLICATIONS = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
]

const canRun = (file: string) => {
  try {
    accessSync(file, constants.X_OK)
    return true
  } catch {
    return false
  }
}

const installed = () =>
  [
    ...(process.env.PATH ?? '').split(delimiter).flatMap(folder => NAMES.map(n => join(folder, n))),
    ...APPLICATIONS,
    chromium.executablePath(),
  ].find(canRun)

const run = (command: string, ...words: string[]) => {
  try {
    execFileSync(command, words, { stdio: 'inherit' })
  } catch {
    // Whether a browser is there now is looked at afterwards.
  }
}

/** The browser for the walks: the one that is there, else one installed now. */
export function findChromium(): string {
  const wished = process.env.CHROME_PATH
  if (wished) {
    if (canRun(wished)) return wished
    throw new Error(`CHROME_PATH names no program that can be run: ${wished}`)
  }
  const found = installed()
  if (found) return found

  console.log('No Chromium or Chrome found: installing one.')
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    run('apt-get', 'update')
    run('apt-get', 'install', '-y', '--no-install-recommends', 'chromium')
  }
  if (!installed()) run('npx', 'playwright', 'install', 'chromium')

  const browser = installed()
  if (browser) return browser
  throw new Error(
    'The browser walks need Chromium or Chrome, and none could be installed here. ' +
      'Install one yourself, or name its program in CHROME_PATH.',
  )
}

import type { Page } from '@playwright/test'
import { signIn, typePin, unlock } from './signIn.ts'
import { expect, test } from './walk.ts'

const PIN = '9085'

/** All that the browser keeps for the page, as text. */
const readStorage = (page: Page) =>
  page.evaluate(async () => {
    const done = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve, reject) => {
        request.onsuccess = () => resolve(request.result)
        request.onerror = () => reject(request.error!)
      })
    const textOf = (value: unknown): string => {
      if (value instanceof ArrayBuffer || ArrayBuffer.isView(value))
        return new TextDecoder('latin1').decode(value)
      if (value instanceof CryptoKey) return value.extractable ? 'a key that can be read' : ''
      if (value && typeof value === 'object') return Object.values(value).map(textOf).join('\n')
      return String(value)
    }

    const texts = [
      ...Object.entries(localStorage).flat(),
      ...Object.entries(sessionStorage).flat(),
      JSON.stringify(history.state),
      document.cookie,
      location.href,
    ]
    for (const { name } of await indexedDB.databases()) {
      const database = await done(indexedDB.open(name!))
      for (const table of database.objectStoreNames) {
        const records = await done(database.transaction(table).objectStore(table).getAll())
        texts.push(...records.map(textOf))
      }
    }
    for (const name of await caches.keys()) {
      const cache = await caches.open(name)
      for (const request of await cache.keys()) {
        texts.push(request.url, (await (await cache.match(request))?.text()) ?? '')
      }
    }
    return texts.join('\n')
  })

test('neither tokens nor the PIN code are kept, logged or reported in clear text', async ({
  page,
  service,
}) => {
  const tokens: string[] = []
  const told: string[] = []
  page.on('response', async response => {
    if (!/:create\w*Token|connect\/token/.test(decodeURIComponent(response.url()))) return
    if (response.request().method() === 'OPTIONS') return
    const { value, access_token, id_token } = await response.json()
    tokens.push(...[value?.token, access_token, id_token].filter(Boolean))
  })
  page.on('console', message => told.push(message.text()))
  page.on('request', request => {
    // The service itself is told the tokens. The others are the analytics and the crash reports.
    if (!/\/(v2|functions|connect|push)\//.test(request.url()))
      told.push(request.url(), request.postData() ?? '')
  })

  // Kari lets the app tell how it is used.
  await signIn(page, 'Kari', PIN)
  await page.goto('/')
  await typePin(page, '0000')
  await expect(page.getByText(/^Wrong PIN/)).toBeVisible()
  await service.rule({ path: 'mobileapp/rightsInfo', status: 500 })
  await unlock(page, PIN)

  const kept = await readStorage(page)
  expect(kept).toContain('kari@demo.test')
  expect(tokens).toHaveLength(4)
  for (const text of [kept, told.join('\n')]) {
    for (const token of tokens) {
      expect(text).not.toContain(token)
      expect(text).not.toContain(btoa(`0:${token}`))
    }
    expect(text).not.toMatch(new RegExp(`(?<![\\w-])${PIN}(?![\\w-])`))
  }
})

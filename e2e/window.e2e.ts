import { signIn } from './signIn.ts'
import { expect, test } from './walk.ts'

const NOW = '2026-12-17T11:00:00'
const LOW = { width: 390, height: 300 }

test('what a low or changing window has no room for can still be reached', async ({
  page,
  service,
}) => {
  await service.reset(NOW)
  await page.clock.install({ time: NOW })
  const no = { title: 'Vedlikehold', description: 'Appen er borte i natt. '.repeat(30) + 'Slutt.' }
  const message = { messageID: '1', screen: ['Home'], dateFrom: '2026-01-01', dateTo: '2027-01-01' }
  await service.change('remoteConfig', { in_app_messaging: JSON.stringify([{ ...message, no }]) })
  await signIn(page, 'Ola')
  const text = page.getByText(/Slutt\.$/)
  await text.hover()
  await page.mouse.wheel(0, 2000)
  await expect
    .poll(async () => {
      const { y, height } = (await text.boundingBox())!
      return y + height
    })
    .toBeLessThan(182)
  await page.getByRole('button', { name: 'Lukk' }).click()

  await page.getByRole('button', { name: 'Timelistemodulen' }).click()
  const lastDay = page.getByText('20', { exact: true }).filter({ visible: true }).first()
  await expect(lastDay).toBeInViewport({ ratio: 1 })
  await page.setViewportSize({ width: 320, height: 640 })
  await expect(lastDay).toBeInViewport({ ratio: 1 })

  await page.setViewportSize(LOW)
  // The menu's first choice has the name of its button, which then closes it.
  const hours = page.getByRole('button', { name: 'Før timer' })
  await hours.click()
  await hours.scrollIntoViewIfNeeded()
  await expect(hours).toBeInViewport({ ratio: 1 })
})

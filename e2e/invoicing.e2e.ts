import type { Page } from '@playwright/test'
import { control, press, readFailure } from './controls.ts'
import type { ServiceControl } from './serviceControl.ts'
import { signIn } from './signIn.ts'
import { expect, test } from './walk.ts'

// Long roads, each with its refusals.
test.describe.configure({ timeout: 120_000 })

const KARI = 101
const PIXEL = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
)

const field = (page: Page, name: string) => control(page, name, 'textbox')

async function openOrders(page: Page, service: ServiceControl) {
  await service.change(`preferences?employeeId=${KARI}`, { language: 'NO' })
  await signIn(page, 'Kari')
  await press(page, 'Fakturamodulen')
}

async function openOrder(page: Page, number: number) {
  await press(page, new RegExp(`Ordrenummer\\. ${number},`))
  await expect(page.getByText(/^Ordrelinjer \(/)).toBeVisible()
}

/** The invoice as it would be can be seen, and sent. */
const seePreview = (page: Page) => expect(page.getByTestId('laterButton')).toBeEnabled()

test('what begins on the home screen becomes one invoice, though every answer is lost', async ({
  page,
  service,
}) => {
  await signIn(page, 'Kari')
  await press(page, 'Add')
  await press(page, 'Invoice', 'switch')
  await press(page, 'Close')
  await press(page, 'Invoice')
  for (const [method, path] of [
    ['POST', 'customer'],
    ['POST', 'order'],
    ['POST', 'order/orderline'],
    ['PUT', 'order/*/:attach'],
    ['PUT', 'order/*/:invoice'],
  ] as const)
    await service.rule({ method, path, loseAnswer: true })

  await press(page, /^Customer/)
  await press(page, 'Add')
  await field(page, 'Name').fill('Nyland AS')
  await press(page, 'Save')
  await expect(control(page, /^Customer.*Nyland/)).toBeVisible()
  await field(page, 'Reference').fill('Kari')
  await press(page, 'Create')

  await page.getByTestId('add-order-line').click()
  await press(page, /^Product/)
  await press(page, /^Wholesaler/)
  await press(page, 'Elgrossisten Nord AS')
  await field(page, 'Search').fill('1400050')
  await press(page, /^1400050 Bryter/)
  await expect(page.getByTestId('count_input')).toHaveValue('1')
  await page.getByTestId('add_button').click()
  await field(page, 'Discount (%)').fill('10')
  await press(page, 'Save')
  await expect(page.getByText('Order lines (1)')).toBeVisible()

  const chooser = page.waitForEvent('filechooser')
  await press(page, 'Add attachment')
  await (await chooser).setFiles({ name: 'tak.png', mimeType: 'image/png', buffer: PIXEL })
  await expect(page.getByText('Attachments (1)')).toBeVisible()

  await press(page, 'Next')
  await seePreview(page)
  await expect(control(page, 'Send')).toBeDisabled()
  await field(page, 'Email address for invoices/reminders').fill('post@nyland.test')
  await press(page, 'Send')
  await expect(control(page, /Nyland AS, Invoice no\. 10021/)).toBeVisible()
  await press(page, /Orders/, 'tab')
  await expect(control(page, /Order no\. 23,/)).toBeVisible()

  const [customer, ...otherCustomers] = await service.records('customer?name=Nyland AS')
  const [order, ...otherOrders] = await service.records(`order?customer=${customer.id}`)
  expect([otherCustomers, otherOrders]).toEqual([[], []])
  expect(order).toMatchObject({ reference: 'Kari', receiverEmail: 'post@nyland.test' })
  expect(await service.records(`orderLine?order=${order.id}`)).toMatchObject([
    { product: 5150, count: 2, discount: 10 },
  ])
  expect(await service.records(`document?order=${order.id}`)).toHaveLength(1)
  expect(await service.records(`invoice?customer=${customer.id}`)).toHaveLength(1)
})

test('a refused save keeps the order as it was typed, and the next one does the rest', async ({
  page,
  service,
}) => {
  await service.rule({ path: 'ledger/vatType', status: 500 })
  await openOrders(page, service)
  await openOrder(page, 12)
  await readFailure(page)
  await control(page, 'Slett, P-1 Skrue').press('Enter')
  await press(page, 'JA')
  for (const text of ['Maling', 'Listverk']) {
    await page.getByTestId('add-order-line').click()
    await press(page, 'Fritekst', 'radio')
    await field(page, 'Fritekst').fill(text)
    await page.getByTestId('count_input').fill('2')
    await field(page, 'Enhetspris (ekskl. mva)').fill('100')
    // With the VAT that the editor has asked for again.
    await expect(page.getByTestId('orderline_modal').getByText('NOK 250,00')).toBeVisible()
    await press(page, 'Lagre')
  }
  await press(page, 'Vis mer')
  await field(page, 'Referanse').fill('Per')

  await service.rule({ method: 'POST', path: 'order/orderline' })
  await service.rule({ method: 'POST', path: 'order/orderline', status: 500 })
  await press(page, 'Neste')
  await readFailure(page)
  await expect(page.getByText('Ordrelinjer (3)')).toBeVisible()
  await expect(field(page, 'Referanse')).toHaveValue('Per')
  await press(page, 'Neste')
  await seePreview(page)
  await field(page, 'E-post for fakturaer/purringer').fill('lise@fjord.test')
  await press(page, 'Send senere')
  await expect(control(page, /Ordrenummer\. 12,/)).toBeVisible()

  const lines: { description: string }[] = await service.records('orderLine?order=3001')
  expect(lines.map(({ description }) => description)).toEqual(['Montering', 'Maling', 'Listverk'])
  expect(await service.records('order/3001')).toMatchObject({
    reference: 'Per',
    invoiceComment: 'Takk for oppdraget.',
    receiverEmail: 'lise@fjord.test',
    isClosed: false,
  })
})

test('an order that is left while its file still comes takes it along', async ({
  page,
  service,
}) => {
  await signIn(page, 'Kari')
  await press(page, 'Invoice module')
  await press(page, /^Fjord AS, Order no\. 23,/)
  const chooser = page.waitForEvent('filechooser')
  await press(page, 'Add attachment')
  const picker = await chooser
  await press(page, 'Back')
  await expect(control(page, 'Save order')).toBeDisabled()
  await picker.setFiles({ name: 'tak.png', mimeType: 'image/png', buffer: PIXEL })
  await press(page, 'Save order')
  await expect(control(page, /Order no\. 23,/)).toBeVisible()
  expect(await service.records('document?order=3012')).toMatchObject([{ fileName: 'tak.png' }])
})

test('an order of hundreds of lines draws those in view, and each is deleted and changed like any', async ({
  page,
  service,
}) => {
  const [{ id: _, ...line }] = await service.records('orderLine?order=3001')
  for (let n = 1; n <= 200; n++)
    await service.add('orderLine', { ...line, id: 90_000 + n, product: 0, description: `Nr. ${n}` })
  await openOrders(page, service)
  await openOrder(page, 12)
  await expect(page.getByText('Nr. 1', { exact: true })).toBeVisible()
  await expect(page.getByText('Nr. 100')).not.toBeAttached()
  for (const name of ['Nr. 1', 'Nr. 2']) {
    await control(page, `Slett, ${name}`).press('Enter')
    await press(page, 'JA')
    await expect(control(page, `Slett, ${name}`)).toBeHidden()
  }
  // Without a pause, in which the lines would be drawn after all.
  const passed = await page.getByText('Nr. 3', { exact: true }).evaluate(async line => {
    let list: Element = line
    while (list.scrollHeight <= 2 * list.clientHeight) list = list.parentElement!
    for (let frame = 0; frame < 120; frame++) {
      list.scrollTop += 60
      await new Promise(requestAnimationFrame)
    }
    return list.textContent
  })
  expect(passed).toContain('Nr. 100')
  await page.mouse.move(200, 600)
  await page.mouse.wheel(0, 20_000)
  await press(page, /^Nr\. 200/)
  await field(page, 'Fritekst').fill('Maling')
  await press(page, 'Lagre')
  await press(page, 'Neste')
  await seePreview(page)
  expect(await service.records('orderLine/90200')).toMatchObject({ description: 'Maling' })
})

test('an invoice goes the way that its receiver can take', async ({ page, service }) => {
  await openOrders(page, service)
  await service.rule({ path: 'invoice/settings', status: 500 })
  await openOrder(page, 15)
  await readFailure(page)
  await press(page, 'Neste')
  await seePreview(page)
  await press(page, 'EHF', 'radio')
  await expect(page.getByText('En samlefaktura kan ikke sendes som EHF-faktura.')).toBeVisible()
  await expect(control(page, 'Send')).toBeDisabled()
  await press(page, 'Send senere')

  await openOrder(page, 17)
  await press(page, 'Neste')
  await seePreview(page)
  await press(page, 'eFaktura', 'radio')
  await service.rule({ method: 'PUT', path: 'customer/*', status: 500 })
  await field(page, 'Telefonnummer').fill('+4791234567')
  await press(page, 'Lagre telefonnummer')
  await readFailure(page)
  await press(page, 'Lagre telefonnummer')
  await press(page, 'Send')
  await expect(control(page, /Erik Moe, Fakturanr\. 10021/)).toBeVisible()
  expect(await service.records('customer/4005')).toMatchObject({
    phoneNumberMobile: '+4791234567',
    invoiceSendMethod: 'EFAKTURA',
  })

  // Another customer, another way.
  await press(page, /Ordre/, 'tab')
  await openOrder(page, 20)
  await press(page, /^Kunde/)
  await field(page, 'Søk').fill('berg')
  await press(page, 'Berg AS')
  await press(page, 'Neste')
  await seePreview(page)
  await expect(control(page, 'EHF', 'radio')).toBeChecked()
  await press(page, 'Send')
  await expect(control(page, /Berg AS, Fakturanr\. 10022/)).toBeVisible()
  expect(await service.records('customer/4002')).toMatchObject({ invoiceSendMethod: 'EHF' })

  // The list to choose from still has the customer as before.
  await press(page, /Ordre/, 'tab')
  await openOrder(page, 18)
  await press(page, /^Kunde/)
  await press(page, 'Berg AS')
  await press(page, 'Neste')
  await seePreview(page)
  await press(page, 'E-postadresse', 'radio')
  await press(page, 'Send')
  await expect(control(page, /Berg AS, Fakturanr\. 10023/)).toBeVisible()
  expect(await service.records('customer/4002')).toMatchObject({ invoiceSendMethod: 'EMAIL' })
  expect(await service.records('customer/4008')).toMatchObject({ invoiceSendMethod: 'PAPER' })
})

test('who may not send invoices reads why', async ({ page, service }) => {
  await service.change(`employee/${KARI}`, { flags: { userIsAuthInvoicing: false } })
  await openOrders(page, service)
  await openOrder(page, 12)
  await press(page, 'Neste')
  await seePreview(page)
  await expect(page.getByText(/^Mest sannsynlig mangler du en tilgang/)).toBeVisible()
  await expect(control(page, 'Send')).toBeDisabled()
})

test('whoever has gone elsewhere stays there when an order is saved, sent or created', async ({
  page,
  service,
}) => {
  await openOrders(page, service)
  await expect.poll(async () => (await service.records('device')).length).toBe(1)
  const message = page.getByRole('status').getByText('PAYSLIP')
  const leaveDuring = async (method: string, path: string, begin: () => Promise<unknown>) => {
    await service.push(KARI, 'SALARY', 'PAYSLIP')
    await message.waitFor()
    await service.rule({ method, path, delay: 2000 })
    const answer = page.waitForResponse(
      response =>
        response.request().method() === method && new URL(response.url()).pathname.endsWith(path),
    )
    await begin()
    await message.click()
    await answer
    await page.waitForTimeout(500)
    await expect(control(page, 'Min lønn', 'heading')).toBeVisible()
    await press(page, 'Tilbake')
  }
  await openOrder(page, 12)
  await press(page, 'Vis mer')
  await field(page, 'Referanse').fill('Per')
  await press(page, 'Tilbake')
  await leaveDuring('PUT', 'order/3001', () => press(page, 'Lagre ordre'))
  await expect(control(page, /Ordrenummer\. 12,/)).toBeVisible()

  await openOrder(page, 14)
  await press(page, 'Neste')
  await seePreview(page)
  await leaveDuring('PUT', 'order/3003/:invoice', () => press(page, 'Send'))
  await expect(control(page, /Ordrenummer\. 12,/)).toBeVisible()
  await expect(control(page, /Ordrenummer\. 14,/)).toBeHidden()

  await press(page, 'Legg til')
  await press(page, /^Kunde/)
  await press(page, 'Berg AS')
  await leaveDuring('POST', 'order', () => press(page, 'Opprett'))
  await expect(control(page, /Berg AS, Ordrenummer\. 33,/)).toBeVisible()
})

test('a customer who was made at the desk since the last search is found', async ({
  page,
  service,
}) => {
  await openOrders(page, service)
  await press(page, 'Legg til')
  await press(page, /^Kunde/)
  const search = field(page, 'Søk')
  await search.fill('Nyland')
  await expect(page.getByText('Søket ditt ga dessverre ingen treff.')).toBeVisible()
  await service.add('customer', { name: 'Nyland AS' })
  await search.fill('')
  await expect(control(page, 'Berg AS')).toBeVisible()
  await search.fill('Nyland')
  await expect(control(page, 'Nyland AS')).toBeVisible()
})

test('a refused order comes back with its input, though its list was left', async ({
  page,
  service,
}) => {
  await openOrders(page, service)
  await press(page, 'Legg til')
  await press(page, /^Kunde/)
  await press(page, 'Berg AS')
  await field(page, 'Referanse').fill('Per')
  for (const delay of [0, 2000]) {
    await service.rule({ method: 'POST', path: 'order', status: 500, delay })
    await press(page, 'Opprett')
    if (!delay) await readFailure(page)
    await press(page, 'Tilbake')
    if (delay) await readFailure(page)
    await press(page, 'Fakturamodulen')
    await press(page, 'Legg til')
    await expect(field(page, 'Referanse')).toHaveValue('Per')
  }
  await press(page, 'Opprett')
  await expect(page.getByText(/^Ordrelinjer \(/)).toBeVisible()
  await press(page, 'Tilbake')
  await press(page, 'Legg til')
  await expect(field(page, 'Referanse')).toHaveValue('')
  expect(await service.records('order?reference=Per')).toMatchObject([{ customer: 4002 }])
})

test('lists and records say what is there, and what could not be read', async ({
  page,
  service,
}) => {
  await service.rule({ path: 'order', status: 500 })
  await openOrders(page, service)
  await readFailure(page)
  await press(page, /^Oi! Her gikk/)
  await expect(control(page, /Ordrenummer\. 23,/)).toBeVisible()

  await service.rule({ method: 'DELETE', path: 'order/3011', status: 500 })
  await press(page, 'Ordre 23', 'checkbox')
  await press(page, 'Ordre 22', 'checkbox')
  await press(page, 'Slett (2)')
  await press(page, 'JA')
  await readFailure(page)
  await expect(control(page, /Ordrenummer\. 22,/)).toBeVisible()
  await expect(control(page, /Ordrenummer\. 23,/)).toBeHidden()

  // Somebody else has deleted it meanwhile.
  await service.remove('order/3010')
  await press(page, /Ordrenummer\. 21,/)
  await readFailure(page)
  await expect(control(page, /Ordrenummer\. 22,/)).toBeVisible()
  await expect(control(page, /Ordrenummer\. 21,/)).toBeHidden()

  // The list is where its user has scrolled to.
  await openOrder(page, 12)
  await press(page, 'Tilbake')
  await expect(control(page, /Ordrenummer\. 13,/)).toBeInViewport()

  // What is being saved on the way out can't be discarded any more.
  await openOrder(page, 22)
  await press(page, 'Vis mer')
  await field(page, 'Referanse').fill('Per')
  await page.goBack()
  await service.rule({ method: 'PUT', path: 'order/3011', delay: 1000 })
  await press(page, 'Lagre ordre')
  await expect(control(page, 'Forkast endringer')).toBeDisabled()
  await expect(control(page, /Ordrenummer\. 22,/)).toBeVisible()
  expect(await service.records('order/3011')).toMatchObject({ reference: 'Per' })

  await press(page, /Fakturaer/, 'tab')
  await service.rule({ path: 'invoice/8015', status: 500 })
  await press(page, /Fakturanr\. 10015,/)
  await readFailure(page)
  await press(page, /^Oi! Her gikk/)
  await press(page, 'Historikk', 'tab')
  await expect(page.getByText('NOK 7 875,00')).toBeVisible()
  await press(page, 'Tilbake')
  await press(page, /^Betalt/, 'radio')
  await press(page, /Fakturanr\. 10018,/)
  await expect(control(page, 'Kreditnota 10018', 'heading')).toBeVisible()
})

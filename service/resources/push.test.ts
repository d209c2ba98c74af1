/*
 * Tests push messages and the read cursor of notifications over HTTP. The hook token that
 * registering returns links the steps of the first test: it moves the registration to another
 * phone, addresses a message and ends the registration. The second test depends on the
 * notifications in the demo data.
 */
import assert from 'node:assert/strict'
import { ask, openService, test } from '../testing.ts'

const service = await openService()
const kari = await service.as(101)

/**
 * Boxes and the sending route are open, so `ask` calls them without an employee's session.
 */
const box = async (device: string) => (await ask('GET', `${service.origin}/push/${device}`)).body
const send = (hook: string) =>
  ask('POST', `${service.origin}/functions/notifyEmployee?hookTokenId=${hook}`, {
    title: 'Ny lønnsslipp',
    body: 'Den er klar.',
    notificationCategory: 'SALARY',
    notificationType: 'PAYSLIP',
  })

test('a message reaches the device that is registered at the moment', async () => {
  const register = (registrationToken: string, hookTokenId?: string) =>
    kari.post('/functions/registerDevice', {
      params: { employeeId: 101, registrationToken, hookTokenId },
    })
  const { hookTokenId } = (await register('old-phone')).body
  // The token goes into a query string as it is, where padding with "=" would be awkward.
  assert.doesNotMatch(hookTokenId, /=/)
  assert.equal((await register('new-phone', hookTokenId)).body.hookTokenId, hookTokenId)
  assert.equal((await register('new-phone', 'somebody-elses')).status, 404)

  await send(hookTokenId)
  // The box is chosen when a message is sent, so the phone that was replaced gets nothing.
  assert.deepEqual(await box('old-phone'), [])
  const [message] = await box('new-phone')
  assert.deepEqual(message.notification, { title: 'Ny lønnsslipp', body: 'Den er klar.' })
  assert.deepEqual(message.data, {
    notificationCategory: 'SALARY',
    notificationType: 'PAYSLIP',
    hookTokenId,
  })
  assert.deepEqual(await box('new-phone'), [], 'a box is emptied by reading')

  const params = { employeeId: 101, registrationToken: 'new-phone', hookTokenId }
  await kari.post('/functions/unregisterDevice', { params })
  assert.equal((await send(hookTokenId)).status, 404)
})

test('what was read stays read', async () => {
  const unread = async () => (await kari.get('event/notification/%3EunreadCount')).value
  const { values } = await kari.get('event/notification?from=0&count=20&fields=id')
  // The list can contain a null between its entries.
  assert.equal(values[14], null)
  assert.deepEqual(await unread(), { count: 3, readCursor: values[3].id })
  const read = (id: number) => kari.put(`event/notification/:updateReadCursor?cursor=${id}`)
  await read(values[1].id)
  // A cursor behind the present one doesn't move it back, so the count stays at 1.
  await read(0)
  assert.deepEqual(await unread(), { count: 1, readCursor: values[1].id })
})

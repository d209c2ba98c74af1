import { notFound } from '../kernel/failure.ts'
import { inner, isObject, number, reference, text } from '../kernel/members.ts'
import { del, get, post } from '../kernel/routes.ts'
import { newToken } from '../kernel/sessions.ts'
import { demoData, table } from '../kernel/table.ts'
import { FJELLVIK } from './company.ts'

/** Addresses that want to hear of an event, such as a notification that was sent. */
export const subscriptions = table('subscription', {
  event: text(),
  targetUrl: text(),
  employee: inner(reference('employee')),
})

/** A device that takes messages for an account, known by its hook token. */
const devices = table('device', {
  hookTokenId: text(),
  registrationToken: text(),
  employeeId: number(),
})

interface Message {
  messageId: string
  notification: { title: string; body: string }
  data: { notificationCategory: string; notificationType: string; hookTokenId: string }
}

/** Messages that wait for a device, by its registration token. */
const boxes = new Map<string, Message[]>()

get('event/subscription', ({ me }) => subscriptions.filter(each => each.employee === me.id))

post('event/subscription', call => call.create(subscriptions, { employee: call.me.id }))

del('event/subscription/{id}', call => {
  const found = call.find(subscriptions)
  if (found.employee !== call.me.id) throw notFound(`subscription ${found.id}`)
  subscriptions.remove(found)
})

const deviceWith = (hookTokenId: string) =>
  devices.find(device => device.hookTokenId === hookTokenId)

/** What both registrations are told: the device, and the hook token if there is one already. */
function readDevice(body: Record<string, unknown>) {
  const { params } = body
  const told = isObject(params) ? params : {}
  return {
    employeeId: number().read(told.employeeId, 'employeeId'),
    registrationToken: text().read(told.registrationToken, 'registrationToken'),
    hookTokenId: text().read(told.hookTokenId, 'hookTokenId'),
  }
}

post('/functions/registerDevice', ({ me, body }) => {
  const { hookTokenId, registrationToken, employeeId } = readDevice(body)
  if (hookTokenId) {
    const device = deviceWith(hookTokenId)
    if (!device) throw notFound('hook token')
    device.registrationToken = registrationToken
    return { hookTokenId }
  }
  const added = { hookTokenId: newToken(), registrationToken, employeeId: employeeId || me.id }
  devices.add({ company: me.company, ...added })
  return { hookTokenId: added.hookTokenId }
})

post('/functions/unregisterDevice', ({ body }) => {
  const device = deviceWith(readDevice(body).hookTokenId)
  if (device) devices.remove(device)
  return {}
})

interface Told {
  title: string
  message: string
  category: string
  type: string
}

/** Puts a message into the box of the device with this hook token. */
function deliver(hookTokenId: string, { title, message, category, type }: Told) {
  const device = deviceWith(hookTokenId)
  if (!device) return false
  const box = boxes.get(device.registrationToken) ?? []
  boxes.set(device.registrationToken, box)
  box.push({
    messageId: newToken(),
    notification: { title, body: message },
    data: { notificationCategory: category, notificationType: type, hookTokenId },
  })
  return true
}

const NOTIFY = '/functions/notifyEmployee'

post(
  NOTIFY,
  ({ query, body }) => {
    const read = (name: string) => text().read(body[name], name)
    const isKnown = deliver(query.text('hookTokenId') ?? '', {
      title: read('title'),
      message: read('body'),
      category: read('notificationCategory'),
      type: read('notificationType'),
    })
    if (!isKnown) throw notFound('hook token')
    return {}
  },
  { isOpen: true },
)

/** The hook token in an address of this service; no other address is ever called. */
function hookTokenIn(targetUrl: string) {
  if (!URL.canParse(targetUrl)) return undefined
  const { hostname, pathname, searchParams } = new URL(targetUrl)
  const isOurs = ['localhost', '127.0.0.1', '[::1]'].includes(hostname) && pathname === NOTIFY
  return isOurs ? searchParams.get('hookTokenId') : undefined
}

/** Sends a message to all devices that an employee has subscribed. */
export function push(employee: number, told: Told) {
  for (const { targetUrl } of subscriptions.filter(each => each.employee === employee)) {
    const hookTokenId = hookTokenIn(targetUrl)
    if (hookTokenId) deliver(hookTokenId, told)
  }
}

get(
  '/push/{registrationToken}',
  call => {
    const token = call.param('registrationToken')
    const waiting = boxes.get(token) ?? []
    boxes.delete(token)
    return waiting
  },
  { isOpen: true },
)

demoData(() => {
  boxes.clear()
  subscriptions.add({
    company: FJELLVIK,
    employee: 105,
    event: 'notification.sent',
    targetUrl: 'https://hooks.demo.test/in?key=abc',
  })
})

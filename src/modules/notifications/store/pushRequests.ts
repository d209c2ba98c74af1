import { ledgoraApi } from '@/api/client'
import { functionsApi } from '@/api/functionsApi'
import type { ApiEnvelope, ApiRequest } from '@/api/types'
import { config } from '@/config'

/** A web hook at an account's company. */
type EventSubscription = { id: number; event: string; targetUrl: string }

const EVENT = 'notification.sent'
/** The cloud function that turns the company's event into push messages. */
const TARGET = `${config.FUNCTIONS_URL}/notifyEmployee?hookTokenId=`

/** Who asks for a web hook. What has been told once is silent when it is tried again. */
export type HookRequest = Pick<ApiRequest, 'sessionToken' | 'ignoreErrorMessage'>

type Registration = { employeeId: number | null; registrationToken: string; hookTokenId?: string }

/** Registers this device for an account's messages. Gives the hook token that names the account. */
export async function sendTokenToFirebase(params: Registration): Promise<string> {
  const { hookTokenId } = await functionsApi.post<{ hookTokenId?: string }>({
    url: 'registerDevice',
    data: { params },
  })
  if (!hookTokenId) throw new Error('The registration has no hook token')
  return hookTokenId
}

export const removeRegistration = (params: Registration) =>
  functionsApi.post({ url: 'unregisterDevice', data: { params } })

export const subscribeToWebHookNotifications = (hookTokenId: string, request: HookRequest) =>
  ledgoraApi.post({
    url: 'event/subscription',
    data: { event: EVENT, targetUrl: TARGET + hookTokenId },
    ...request,
  })

/** The web hook that this app has made for the account before, here or on another phone. */
export async function getSubscriptionFromLedgora(request: HookRequest) {
  const { values } = await ledgoraApi.get<ApiEnvelope<EventSubscription>>({
    url: 'event/subscription',
    ...request,
  })
  // Other integrations have web hooks for the same event; their keys are none of the app's business.
  const own = values?.find(
    ({ event, targetUrl }) =>
      event === EVENT && targetUrl.startsWith(TARGET) && targetUrl.length > TARGET.length,
  )
  return own && { id: own.id, hookTokenId: own.targetUrl.slice(TARGET.length) }
}

export const deleteSubscription = (id: number, request: HookRequest) =>
  ledgoraApi.delete({ url: 'event/subscription', id, ...request })

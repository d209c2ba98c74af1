import { useEffect } from 'react'
import { setIsAppOppenedByNotification } from '@/modules/session/store/sessionActions'
import {
  hasChannel,
  onLocalNotificationPressed,
  onPushMessage,
  onPushMessageOpened,
  showLocalNotification,
  takeStartMessage,
  type PushMessage,
} from '@/platform/push'
import { dispatch } from '@/store/handle'
import { logger } from '@/utils/logger'
import {
  appOpenedByNotification,
  requestNumberOfUnreadNotifications,
} from '../store/notificationActions'
import { NOTIFICATION } from '../store/notificationTypes'

const { MISCELLANEOUS } = NOTIFICATION.MISCELLANEOUS.TYPE

/** A message's type is its channel; the app may lack one for a new type. */
async function getChannelIdFromNotification({ data }: PushMessage): Promise<string> {
  const type = data?.notificationType
  if (typeof type !== 'string') return MISCELLANEOUS
  if (await hasChannel(type)) return type
  logger.log.info(new Error(`No notification channel for ${type}`))
  return MISCELLANEOUS
}

/** A push message that arrives while the app is open is shown by the app itself. */
async function displayNotification(message: PushMessage) {
  const { messageId: id, notification, data } = message
  const channelId = await getChannelIdFromNotification(message)
  await showLocalNotification({ id, ...notification, data, channelId })
  dispatch(requestNumberOfUnreadNotifications())
}

const open = (notification: Parameters<typeof appOpenedByNotification>[0]) =>
  dispatch(appOpenedByNotification(notification))

async function openStartMessage() {
  const message = await takeStartMessage()
  if (message) open(message)
  dispatch(setIsAppOppenedByNotification(message !== undefined))
}

/** Shows push messages and opens what the user taps, while the tabs are there. */
export function useNotifications() {
  useEffect(() => {
    const log = (failure: unknown) => logger.log.error(failure)
    const stops = [
      onPushMessage(message => void displayNotification(message).catch(log)),
      onPushMessageOpened(open),
      onLocalNotificationPressed(open),
    ]
    openStartMessage().catch(log)
    return () => stops.forEach(stop => stop())
  }, [])
}

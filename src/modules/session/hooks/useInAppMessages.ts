import { useEffect, useState } from 'react'
import { useScreen } from '@/navigation/useScreen'
import { fetchRemoteConfig, readRemoteText } from '@/platform/remoteConfig'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import dayjs from '@/utils/dayjs'
import { inAppMessagingActions } from '../store/inAppMessagingSlice'
import type { InAppMessage } from '../store/types'

async function fetchMessages(): Promise<InAppMessage[]> {
  await fetchRemoteConfig()
  const messages: unknown = JSON.parse((await readRemoteText('in_app_messaging')) ?? '[]')
  return Array.isArray(messages) ? (messages as InAppMessage[]) : []
}

/** The first message for this screen that its time allows and the user hasn't closed. */
export const chooseMessage = (messages: InAppMessage[], routeName: string, closedIds: string[]) =>
  messages.find(
    ({ messageID, screen, dateFrom, dateTo }) =>
      Boolean(routeName && screen?.includes(routeName)) &&
      !closedIds.includes(messageID) &&
      // The date library takes a missing date for now.
      Boolean(dateFrom && dateTo) &&
      dayjs().isAfter(dateFrom) &&
      dayjs().isBefore(dateTo),
  )

const NONE: string[] = []

/** Shows the makers' messages on the screens and in the time that they are meant for. */
export function useInAppMessages() {
  const dispatch = useAppDispatch()
  const [messages, setMessages] = useState<InAppMessage[]>([])
  const closedIds = useAppSelector(({ seenFlags }) => seenFlags.isAppMessageSeen ?? NONE)
  const routeName = useScreen()

  useEffect(() => {
    // Without messages the user misses nothing.
    fetchMessages().then(setMessages, () => {})
  }, [])

  useEffect(() => {
    dispatch(inAppMessagingActions.setInAppMessage(chooseMessage(messages, routeName, closedIds)))
  }, [dispatch, messages, routeName, closedIds])

  // It would stay above the login screen.
  useEffect(() => () => void dispatch(inAppMessagingActions.setInAppMessage()), [dispatch])

  return messages
}

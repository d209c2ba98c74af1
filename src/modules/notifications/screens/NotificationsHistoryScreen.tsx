import { Header } from '@ldg/loomwright-shared'
import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useReading } from '@/components/hooks/useReading'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useTranslate } from '@/i18n/useTranslate'
import { feedbackThunks } from '@/modules/profile/store/feedbackThunks'
import { useReopening } from '@/navigation/reopening'
import { getState } from '@/store/handle'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { runAction } from '@/store/watch'
import { NotificationList } from '../components/NotificationList'
import {
  clearNotificationsHistory,
  requestNotificationsHistory,
  setNotificationSeen,
} from '../store/notificationActions'
import { getHistoryLoading, getNotificationHistory } from '../store/notificationsReducer'

const PAGE = 10
const requestFirstPage = () => requestNotificationsHistory(0, PAGE)

/** What has happened, newest first. Whoever leaves has read it. */
export function NotificationsHistoryScreen() {
  const dispatch = useAppDispatch()
  const { background } = useOldThemedColors()
  const notificationHistory = useAppSelector(getNotificationHistory)
  const isPageLoading = useAppSelector(getHistoryLoading)
  const { isReading, hasFailed, read } = useReading(requestFirstPage)
  const askForFeedback = useFeedbackRequest()
  // Counted by what was asked for: pages have gaps, and what comes meanwhile pushes the others on.
  const next = useRef(PAGE)

  const readFirst = () => {
    next.current = PAGE
    read()
  }
  const readNext = async () => {
    if (await runAction(requestNotificationsHistory(next.current, PAGE))) next.current += PAGE
  }
  useReopening(readFirst)

  useEffect(
    () => () => {
      // Nothing was shown, or it belonged to an account that the user has left.
      if (getNotificationHistory(getState()).length === 0) return
      dispatch(clearNotificationsHistory())
      dispatch(setNotificationSeen())
    },
    [dispatch],
  )

  const refresh = () => {
    dispatch(clearNotificationsHistory())
    readFirst()
  }

  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <Header title={useTranslate()('SETTINGS_NOTIFICATIONS')} />
      <NotificationList
        isLoading={isReading || isPageLoading}
        hasFailed={hasFailed}
        notificationHistory={notificationHistory}
        loadMoreData={readNext}
        onNotificationsRefresh={refresh}
        onShouldTriggerFeedbackRequest={askForFeedback}
      />
    </View>
  )
}

/** Asks for a rating once the user has come back from the good news. */
function useFeedbackRequest() {
  const dispatch = useAppDispatch()
  const isWanted = useRef(false)
  useFocusEffect(
    useCallback(() => {
      if (!isWanted.current) return
      isWanted.current = false
      void dispatch(feedbackThunks.requestFeedback())
    }, [dispatch]),
  )
  return () => {
    isWanted.current = true
  }
}

const styles = StyleSheet.create({ screen: { flex: 1 } })

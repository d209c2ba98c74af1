/*
 * Shows one notification with its icon, headline and age, and opens its target when pressed. A
 * press first turns the link into a path of the web application and hands that to openWebPage,
 * whose callback receives a login address. If the notification has a screen in the app, that
 * opens; otherwise the user is asked before the browser takes over. While this runs, a spinner
 * stands in for the icon.
 */
import { FONT_WEIGHT, scale } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { decorative } from '@/components/access/decorative'
import { useClock } from '@/components/hooks/useClock'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Row } from '@/components/rows/Row'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useActOnce } from '@/design-system/useActOnce'
import { useTranslate } from '@/i18n/useTranslate'
import { getLanguage, getSession } from '@/modules/session/store/sessionSelectors'
import { openAbove } from '@/navigation/openAbove'
import { openWebPage } from '@/navigation/openWebPage'
import { alert } from '@/platform/alert'
import { getState } from '@/store/handle'
import { useAppSelector } from '@/store/hooks'
import { trackClick } from '@/utils/analytics'
import { timeSince } from '@/utils/dates'
import { openURL } from '@/utils/linking'
import { convertToValidUrl } from '@/utils/urls'
import { handleNotificationBasedOnCategoryAndType } from '../notificationTarget'
import { getLastReadCursor } from '../store/notificationsReducer'
import { API_NOTIFICATION_TYPES } from '../store/notificationTypes'
import type { NotificationHistoryItem } from '../store/types'

type NotificationEntryProps = {
  notification: NotificationHistoryItem
  /** Runs after the user has opened good news. */
  onShouldTriggerFeedbackRequest: () => void
}

const { TRAVEL_REPORT } = API_NOTIFICATION_TYPES

/** One notification of the history, which leads to what it is about. */
export function NotificationEntry({
  notification: { id, category, type, title, message, date, link },
  onShouldTriggerFeedbackRequest,
}: NotificationEntryProps) {
  const colors = useOldThemedColors()
  const language = useAppSelector(getLanguage)
  // Ids serve as the order of arrival: with the cursor at 40, notification 41 is unread and 40 is
  // read.
  const isUnread = useAppSelector(getLastReadCursor) < id
  const look = isUnread ? colors.notifications.unread : colors.notifications.read
  // The route may be missing, which is what later decides between a screen of the app and the
  // question about leaving it.
  const { name, color, route } = handleNotificationBasedOnCategoryAndType(category, type, colors)
  // Travel reports are told by their message, the others by their title. The question about
  // leaving uses the title for both.
  const headline = category === TRAVEL_REPORT.CATEGORY ? message : title
  // Passed as a function, so that the hook can work the age out again as time goes by.
  const age = useClock(() => timeSince(date, language))
  // Called at each render because it uses a hook itself; the question appears only when the
  // returned function is called.
  const askToLeave = useLeavingQuestion(title)

  const [isOpening, setOpening] = useState(false)
  const redirectToWeb = useActOnce(async () => {
    setOpening(true)
    // The login address is needed only for the browser, so the branch with a route leaves it
    // unused. An approved travel expense asks for feedback in either branch, after the screen or
    // the question has been brought up.
    await openWebPage(redirectPathOf(link), async loginUrl => {
      if (route) openAbove(route)
      else askToLeave(loginUrl)
      if (type === TRAVEL_REPORT.TYPE.TRAVEL_EXPENSE_APPROVED) onShouldTriggerFeedbackRequest()
    })
    setOpening(false)
  })

  return (
    <Row
      onPress={() => void redirectToWeb()}
      aria-label={`${headline}, ${age}`}
      aria-busy={isOpening}
      style={[styles.row, { backgroundColor: look.row_background }]}
    >
      <View style={[styles.badge, { backgroundColor: look.icon_background }]}>
        {isOpening ? (
          <ActivityIndicator {...decorative} color={color} />
        ) : (
          <Icon iconSet="MaterialIcons" name={name} size={Base.sizes.icon} color={color} />
        )}
      </View>
      <View style={styles.texts}>
        <Text style={[styles.headline, { color: colors.title }]}>{headline}</Text>
        <Text style={[styles.age, { color: colors.text }]}>{age}</Text>
      </View>
    </Row>
  )
}

/** The page of the web application that a link names, with or without its server. */
function redirectPathOf(link: string) {
  // Read from the store at the moment of the press, so the entry needn't render again when the
  // session changes.
  const { companyId, serverUrl } = getSession(getState())
  // A relative link is completed with the server, while a full one keeps its own. For a relative
  // link serverUrl must be a valid address, or new URL throws.
  const page = new URL(link, serverUrl).href
  const { pathname, search, hash } = new URL(
    convertToValidUrl(page, companyId ?? '', true, serverUrl),
  )
  // Only what follows the host is handed on, so whichever server the link named is dropped here.
  // Query and hash must come along, as they can be part of what the link points to.
  return `${pathname}${search}${hash}`
}

/** Not everything can be done in the app. */
function useLeavingQuestion(title: string) {
  const translate = useTranslate()
  // Both answers share one label and are told apart by the action.
  const track = (action: string) => trackClick({ label: 'notification_click', action })
  return (loginUrl: string) =>
    alert(
      title,
      translate('REDIRECT_MESSAGE'),
      [
        {
          text: translate('BUTTON_CANCEL').toUpperCase(),
          style: 'cancel',
          onPress: () => track('stay_in_app'),
        },
        {
          text: translate('BUTTON_OK').toUpperCase(),
          onPress: () => {
            // Recorded before the browser is opened, so the choice counts even if opening fails.
            track('exit_to_browser')
            // A failure has been logged.
            openURL(loginUrl).catch(() => undefined)
          },
        },
      ],
      { cancelable: true },
    )
}

/**
 * The badge's radius is more than half its side of 48, which makes it a circle. The texts take the
 * remaining width, so a long headline wraps beside the badge.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', padding: Base.spacing.xs },
  badge: {
    width: scale(48),
    height: scale(48),
    marginRight: '4%',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scale(44),
  },
  texts: { flex: 1, paddingLeft: Base.spacing.md },
  headline: { marginBottom: Base.spacing.xxs, fontSize: scale(14), fontWeight: FONT_WEIGHT.MEDIUM },
  age: { fontSize: scale(14) },
})

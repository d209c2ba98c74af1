import { FONT_WEIGHT, Icon } from '@ldg/loomwright-shared'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { decorative } from '@/components/access/decorative'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { Base, Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useTranslate } from '@/i18n/useTranslate'
import { NotificationBell } from '@/modules/notifications/components/NotificationBell'
import { requestNumberOfUnreadNotifications } from '@/modules/notifications/store/notificationActions'
import {
  selectIsNewVersionAnnounced,
  selectUnreadNotificationsCount,
} from '@/modules/notifications/store/notificationsReducer'
import {
  getEmployeeId,
  getFirstName,
  selectCompanyName,
} from '@/modules/session/store/sessionSelectors'
import { openTab } from '@/navigation/openTab'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { greetingAt } from '../greeting'
import { CurrentUserProfilePicture } from './CurrentUserProfilePicture'

type HomeHeaderProps = {
  /** Opens the account switcher. */
  setModalVisible: () => void
  icon: 'Bell' | 'Settings'
  /** Leaves out the control at the right. */
  isAccountSuspended?: boolean
}

/** Who is signed in, for which company, and one control that belongs to the screen below. */
export function HomeHeader({ setModalVisible, icon, isAccountSuspended = false }: HomeHeaderProps) {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const colors = useOldThemedColors()
  const { top } = useSafeAreaInsets()
  const employeeId = useAppSelector(getEmployeeId)
  const firstName = useAppSelector(getFirstName)?.trim().split(' ')[0]
  const companyName = useAppSelector(selectCompanyName)
  const [{ textKey, emoji }] = useState(() => greetingAt(new Date().getHours()))

  useEffect(() => {
    if (employeeId) dispatch(requestNumberOfUnreadNotifications())
  }, [dispatch, employeeId])

  return (
    <View style={[styles.header, { marginTop: top }]}>
      <CurrentUserProfilePicture
        accessibilityLabel={translate('A11Y_LABEL_PROFILE_PICTURE')}
        accessibilityHint={translate('A11Y_HINT_PROFILE_PICTURE')}
        onPress={setModalVisible}
      />
      <Touchable
        accessibilityLabel={translate('A11Y_LABEL_PROFILE_INFORMATION')}
        accessibilityHint={translate('A11Y_HINT_PROFILE_INFORMATION')}
        onPress={setModalVisible}
        style={styles.names}
      >
        <View style={styles.greeting}>
          <Text numberOfLines={1} style={[styles.name, { color: colors.text }]}>
            {[translate(textKey), firstName].filter(Boolean).join(', ')}
          </Text>
          <Text {...decorative} style={[styles.emoji, { color: colors.text }]}>
            {emoji}
          </Text>
        </View>
        <Text numberOfLines={1} style={[styles.company, { color: colors.text_light }]}>
          {companyName}
        </Text>
      </Touchable>
      {!isAccountSuspended && (icon === 'Settings' ? <SettingsButton /> : <Bell />)}
    </View>
  )
}

function SettingsButton() {
  const translate = useTranslate()
  return (
    <Icon
      iconType="Settings"
      isPressable
      a11yLabel={translate('SETTINGS')}
      onPress={() => openTab('MyOverviewTab', { screen: 'Settings' })}
    />
  )
}

function Bell() {
  const translate = useTranslate()
  const unread = useAppSelector(selectUnreadNotificationsCount)
  // The notification of a new version is the app's own, and the service doesn't count it.
  const isNewVersionAnnounced = useAppSelector(selectIsNewVersionAnnounced)
  return (
    <NotificationBell
      accessibilityLabel={translate('A11Y_LABEL_BADGE')}
      accessibilityHint={translate('A11Y_HINT_BADGE')}
      numberOfUnreadNotifications={unread + Number(isNewVersionAnnounced)}
      onPress={() => openTab('HomeTab', { screen: 'NotificationsHistory' })}
    />
  )
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: Mixins.scale(72),
    paddingHorizontal: Base.spacing.md,
  },
  names: { flex: 1, marginRight: Base.spacing.xs },
  greeting: { flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1, fontSize: Base.fonts.m, fontWeight: FONT_WEIGHT.MEDIUM },
  emoji: { marginLeft: Base.spacing.xxs, fontSize: Base.fonts.m },
  company: {
    marginTop: Mixins.scale(2),
    // Keeps its place while the name of another company is on its way.
    minHeight: Mixins.scale(15),
    fontSize: Base.fonts.xs,
  },
})

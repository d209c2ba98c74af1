import { useThemedColors } from '@ldg/loomwright-shared'
import { useFocusEffect, useIsFocused, useNavigation } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useIsForeground } from '@/components/hooks/useIsForeground'
import { FallbackLoader } from '@/components/media/FallbackLoader'
import { Base, Mixins } from '@/components/theme'
import { useTranslate } from '@/i18n/useTranslate'
import { takeUpNotification } from '@/modules/notifications/store/notificationActions'
import { getNotificationScreen } from '@/modules/notifications/store/notificationsReducer'
import { AccessOverviewInfoFlow } from '@/modules/profile/components/AccessOverviewInfoFlow'
import { BankModuleInfoFlow } from '@/modules/profile/components/BankModuleInfoFlow'
import { ChangeUserModal } from '@/modules/session/components/ChangeUserModal'
import { ExitHint } from '@/modules/session/components/ExitHint'
import { useExitOnSecondPress } from '@/modules/session/hooks/useExitOnSecondPress'
import { selectHasNoAccess } from '@/modules/session/store/permissionsReducer'
import {
  getCompanyId,
  selectIsCompanySuspended,
  selectSwitchAccountsInProgress,
} from '@/modules/session/store/sessionSelectors'
import { sessionThunks } from '@/modules/session/store/sessionThunks'
import { WeekStopWatch } from '@/modules/timesheet/components/WeekStopWatch'
import { getRunningStopWatch } from '@/modules/timesheet/store/timesheetSelectors'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import type { RootState } from '@/store/rootReducer'
import { AccountSuspended } from '../components/AccountSuspended'
import { BackgroundImage } from '../components/BackgroundImage'
import { HomeHeader } from '../components/HomeHeader'
import { ModuleList } from '../components/ModuleList'
import { NoAccessMessage } from '../components/NoAccessMessage'
import { QuickActions } from '../components/QuickActions'
import { type QuickActionDialog, QuickActionsDialogs } from '../components/QuickActionsDialogs'
import { selectQuickActionsActive, selectSupportedModulesCount } from '../store/homeSelectors'

/** Where a signed-in user lands: everything they may do, and what waits for them. */
export function HomeScreen() {
  const { background } = useThemedColors()
  const isSuspended = useAppSelector(selectIsCompanySuspended)
  const [isSwitcherOpen, setSwitcherOpen] = useState(false)
  const [dialog, setDialog] = useState<QuickActionDialog>()
  const isExitHinted = useExitOnSecondPress()
  useSuspensionCheck()
  useWayOn(isSuspended)
  const dispatch = useAppDispatch()
  useFocusEffect(useCallback(() => void dispatch(takeUpNotification()), [dispatch]))

  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <HomeHeader
        setModalVisible={() => setSwitcherOpen(true)}
        icon="Bell"
        isAccountSuspended={isSuspended}
      />
      <HomeContent onDialogOpen={setDialog} />
      {/* Here, since a half-filled form outlasts the content that opened it. */}
      <QuickActionsDialogs dialog={dialog} onClose={() => setDialog(undefined)} />
      {isExitHinted && <ExitHint />}
      <ChangeUserModal isVisible={isSwitcherOpen} onClose={() => setSwitcherOpen(false)} />
    </View>
  )
}

/** Who starts the clock from here also sees it here. */
const selectIsClockShown = (state: RootState) =>
  selectQuickActionsActive(state).stopWatch && Boolean(getRunningStopWatch(state))

type HomeContentProps = { onDialogOpen: (dialog: QuickActionDialog) => void }

function HomeContent({ onDialogOpen }: HomeContentProps) {
  const translate = useTranslate()
  const hasNoAccess = useAppSelector(selectHasNoAccess)
  const hasNoModules = useAppSelector(selectSupportedModulesCount) === 0
  const isSwitching = useAppSelector(selectSwitchAccountsInProgress)
  const isNotificationOpening = useAppSelector(getNotificationScreen) !== undefined
  const isSuspended = useAppSelector(selectIsCompanySuspended)
  const isClockShown = useAppSelector(selectIsClockShown)

  if ((hasNoAccess || hasNoModules) && !isSwitching) return <NoAccessMessage />
  if (isSwitching || isNotificationOpening) return <FallbackLoader />
  if (isSuspended) return <AccountSuspended />
  return (
    <View role="main" style={styles.content} accessibilityLabel={translate('HOME')}>
      <BackgroundImage>
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.scrolled}>
          <QuickActions onDialogOpen={onDialogOpen} />
          {isClockShown && (
            <View style={styles.clock}>
              <WeekStopWatch />
            </View>
          )}
          <ModuleList />
        </ScrollView>
      </BackgroundImage>
      <AccessOverviewInfoFlow />
      <BankModuleInfoFlow />
    </View>
  )
}

/** The service locks companies during maintenance, and tells nobody when that has ended. */
function useSuspensionCheck() {
  const dispatch = useAppDispatch()
  const isForeground = useIsForeground()
  const companyId = useAppSelector(getCompanyId)
  useEffect(() => {
    if (isForeground && companyId !== null)
      void dispatch(sessionThunks.checkSuspendedCompany(companyId))
  }, [dispatch, isForeground, companyId])
}

/** A suspension has opened the home screen above others, which go on when it has ended. */
function useWayOn(isSuspended: boolean) {
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  useEffect(() => {
    if (isFocused && !isSuspended && navigation.getState()?.index) navigation.goBack()
  }, [isFocused, isSuspended, navigation])
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { flex: 1 },
  scrolled: { flexGrow: 1 },
  clock: {
    overflow: 'hidden',
    marginHorizontal: Base.spacing.md,
    marginBottom: Base.spacing.xs,
    borderRadius: Mixins.scale(12),
  },
})

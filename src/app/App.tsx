import { useEffect } from 'react'
import { Dimensions, StatusBar } from 'react-native'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { setOverlaysLocked } from '@/components/overlay/lock'
import { OverlayHost } from '@/components/overlay/OverlayHost'
import { getOldThemedColors, getThemedColors } from '@/components/theme/themedColors'
import { useTranslate } from '@/i18n/useTranslate'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { useExternalLinkHandler } from '@/modules/session/hooks/useExternalLinkHandler'
import {
  getCompanyId,
  getEmployeeId,
  getIsLoggedIn,
  selectIsLocked,
} from '@/modules/session/store/sessionSelectors'
import { setReportScope } from '@/platform/crashReports'
import { useAppSelector } from '@/store/hooks'
import { selectIsNetworkOut } from '@/store/toastSlice'
import ErrorBoundary from './ErrorBoundary'
import { GestureRoot } from './GestureRoot'
import { MainNavigator } from './MainNavigator'
import { useErrorAlert } from './useErrorAlert'
import { useForgottenCopies, useForgottenReceipts } from './useForgottenCopies'
import { useHosts } from './useHosts'
import { useTheme } from './useTheme'

/** Names the session in every later crash report. */
function useReportScope() {
  const companyId = useAppSelector(getCompanyId)
  const employeeId = useAppSelector(getEmployeeId)
  useEffect(() => {
    setReportScope({
      tags: { contextId: companyId?.toString() ?? '' },
      user: { id: employeeId?.toString() },
    })
  }, [companyId, employeeId])
}

/** A browser tells the insets only once something is drawn, and nothing is drawn before. */
const initialMetrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, ...Dimensions.get('window') },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}

/** The running app: the navigator, and what is drawn above all of it. */
export function App() {
  useExternalLinkHandler()
  useTheme()
  useReportScope()
  useErrorAlert()
  const hosts = useHosts()

  const translate = useTranslate()
  const theme = useAppSelector(themeSelector)
  const isNetworkOut = useAppSelector(selectIsNetworkOut)
  const isLocked = useAppSelector(selectIsLocked)
  const isSignedIn = useAppSelector(getIsLoggedIn)
  useEffect(() => setOverlaysLocked(isLocked), [isLocked])
  useForgottenCopies(isLocked, isSignedIn)
  useForgottenReceipts()

  const colors = getOldThemedColors(theme)
  const dialogColors = {
    surface: colors.surface,
    title: colors.text,
    message: colors.text,
    button: getThemedColors(theme).button.text_tertiary,
    destructive: colors.error,
    border: colors.border,
  }

  return (
    <SafeAreaProvider initialMetrics={initialMetrics}>
      <ErrorBoundary>
        <StatusBar
          barStyle={theme === 'dark' ? 'light-content' : 'dark-content'}
          // The banner of a lost network takes the top of the screen.
          hidden={isNetworkOut}
        />
        {hosts && (
          <>
            <hosts.Toast />
            <hosts.InAppMessaging />
            <hosts.GoogleReview />
          </>
        )}
        <GestureRoot>
          <OverlayHost>
            <MainNavigator />
          </OverlayHost>
        </GestureRoot>
        {hosts && (
          <hosts.NotificationHost
            colors={dialogColors}
            closeLabel={translate('A11Y_LABEL_CLOSE')}
          />
        )}
      </ErrorBoundary>
      {hosts && (
        <hosts.AlertHost
          colors={{
            ...dialogColors,
            surface: colors.background,
            button: colors.alertWithInput.button_text,
          }}
          isDark={theme === 'dark'}
          isLocked={isLocked}
        />
      )}
    </SafeAreaProvider>
  )
}

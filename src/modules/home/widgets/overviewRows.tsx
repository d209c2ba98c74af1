import { Icon, type IconKey } from '@ldg/loomwright-shared'
import { config } from '@/config'
import type { TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { prepareLogout } from '@/modules/session/store/sessionActions'
import { getCompanyId } from '@/modules/session/store/sessionSelectors'
import { openAddress } from '@/navigation/openAddress'
import { openHelpPage } from '@/navigation/openHelpPage'
import { openTab } from '@/navigation/openTab'
import { openWebPage } from '@/navigation/openWebPage'
import type { OverviewRoutes } from '@/navigation/routes'
import { alert } from '@/platform/alert'
import { dispatch, getState } from '@/store/handle'
import { trackClick } from '@/utils/analytics'
import { SettingWidget } from './SettingWidget'

type OverviewRowProps = {
  title: TextKey
  icon: IconKey
  /** Tells whether the row leads further into the app, out of it, or away. */
  rightIcon?: IconKey
  onPress: () => unknown
}

function OverviewRow({ title, icon, rightIcon = 'ChevronRightIcon', onPress }: OverviewRowProps) {
  return (
    <SettingWidget
      title={useTranslate()(title)}
      leftIcon={<Icon iconType={icon} />}
      rightIcon={<Icon iconType={rightIcon} />}
      onPress={onPress}
    />
  )
}

const openScreen = (screen: keyof OverviewRoutes) => openTab('MyOverviewTab', { screen })

export const DeveloperToolsWidget = () => (
  <OverviewRow title="MODULE_DEVELOPER_TOOLS" icon="Info" onPress={() => openScreen('Developer')} />
)

export const GoToWebWidget = () => (
  <OverviewRow
    title="GO_TO_WEB"
    icon="Language"
    rightIcon="OpenInNewIcon"
    onPress={() => {
      trackClick({ label: 'go_to_web', action: 'go to web from profile screen' })
      trackClick({ label: 'WidgetInteraction', action: 'GoToWebWidget' })
      const companyId = getCompanyId(getState())
      return openWebPage(
        `/execute/login?act=loginUser&companyId=${companyId}&narrowScreen=true`,
        openAddress,
      )
    }}
  />
)

export const AccessOverviewWidget = () => (
  <OverviewRow
    title="ENTITLEMENTS"
    icon="LockOpenIcon"
    onPress={() => openScreen('AccessOverview')}
  />
)

export const HelpWidget = () => (
  <OverviewRow
    title="HELP"
    icon="Help"
    rightIcon="OpenInNewIcon"
    onPress={() => openHelpPage(config.HELP_URL)}
  />
)

export const AboutWidget = () => (
  <OverviewRow
    title="ABOUT_APP"
    icon="Info"
    onPress={() => {
      trackClick({ label: 'WidgetInteraction', action: 'AboutWidget' })
      openScreen('About')
    }}
  />
)

export function LogoutWidget() {
  const translate = useTranslate()
  const ask = () =>
    alert(
      translate('LOG_OUT_ALERT_MESSAGE'),
      translate('LOG_OUT_ALERT_SUBTITLE'),
      [
        { text: translate('BUTTON_NO'), style: 'cancel' },
        { text: translate('BUTTON_YES'), onPress: () => dispatch(prepareLogout()) },
      ],
      { cancelable: true },
    )
  return (
    <OverviewRow
      title="MENU_ITEM_LOG_OUT"
      icon="PowerSettings"
      rightIcon="ArrowRightIcon"
      onPress={ask}
    />
  )
}

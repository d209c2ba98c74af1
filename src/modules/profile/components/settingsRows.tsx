import {
  BORDER_RADIUS,
  FONT_SIZE,
  FONT_WEIGHT,
  Icon,
  scale,
  SPACING,
  useThemedColors,
} from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { RowWithSwitch } from '@/components/rows/RowWithSwitch'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { selectHasTimesheetModuleAccess } from '@/modules/session/store/permissionsReducer'
import {
  getCompanyId,
  getEmployeeId,
  getIsBiometryEnabled,
  getIsPincodeEnabled,
  getLanguage,
  getSupportedBiometryType,
  selectLoadingLanguage,
} from '@/modules/session/store/sessionSelectors'
import { sessionThunks } from '@/modules/session/store/sessionThunks'
import type { Language } from '@/modules/session/store/types'
import { openTab } from '@/navigation/openTab'
import { openWebPage } from '@/navigation/openWebPage'
import { getState } from '@/store/handle'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { trackClick } from '@/utils/analytics'
import { openURL } from '@/utils/linking'
import { colorSchemeOf } from '../colorSchemeOf'
import * as settings from '../store/settingsActions'
import { isNotificationsEnabledSelector, selectThemeSetting } from '../store/settingsSelectors'
import { useIdentityCheck } from '../useIdentityCheck'
import { useNotificationSettings } from '../useNotificationSettings'
import { useSavePictures } from '../useSavePictures'
import { NewProfileMenuItem } from './NewProfileMenuItem'
import { RowWithMultiSelect } from './RowWithMultiSelect'

const LANGUAGES = [
  { textKey: 'NORWEGIAN_LANGUAGE', value: 'no' },
  { textKey: 'ENGLISH_LANGUAGE', value: 'en' },
] as const

export function LanguageRow() {
  const dispatch = useAppDispatch()
  const language = useAppSelector(getLanguage)
  const choose = (selectedLanguage: Language) => {
    void dispatch(
      sessionThunks.requestChangeLanguage({ selectedLanguage, previousLanguage: language }),
    )
  }
  return (
    <RowWithMultiSelect
      labelKey="LANGUAGE"
      options={LANGUAGES}
      value={language}
      onPress={choose}
      isLoading={useAppSelector(selectLoadingLanguage)}
      switchContainerStyle={styles.twoSegments}
    />
  )
}

const THEMES = [
  { textKey: 'LIGHT', value: 'always-light' },
  { textKey: 'DARK', value: 'always-dark' },
  { textKey: 'SYSTEM', value: 'system' },
] as const

export function ThemeRow() {
  const dispatch = useAppDispatch()
  return (
    <RowWithMultiSelect
      labelKey="THEME"
      options={THEMES}
      value={useAppSelector(selectThemeSetting)}
      onPress={setting => dispatch(settings.setTheme(setting, colorSchemeOf(setting)))}
      switchContainerStyle={styles.threeSegments}
    />
  )
}

export function BiometryRow() {
  const dispatch = useAppDispatch()
  const [ask, identityCheck] = useIdentityCheck()
  const translate = useTranslate()
  const isEnabled = useAppSelector(getIsBiometryEnabled)
  const change = () => {
    if (isEnabled) {
      dispatch(settings.disableBiometrySetting())
      return
    }
    ask(() =>
      dispatch(
        getIsPincodeEnabled(getState())
          ? settings.enableBiometrySetting()
          : settings.startBiometryActivation(),
      ),
    )
  }
  if (!useAppSelector(getSupportedBiometryType)) return null
  return (
    <>
      <RowWithSwitch
        labelKey={TEXT.SETTINGS_BIOMETRIC_LOGIN}
        description={translate('ACTIVATE_BIOMETRIC_TITLE')}
        value={isEnabled}
        onChange={change}
      />
      {identityCheck}
    </>
  )
}

export function PincodeRow() {
  const dispatch = useAppDispatch()
  const [ask, identityCheck] = useIdentityCheck()
  const translate = useTranslate()
  const { surface, text, subtext, button } = useThemedColors()
  return (
    <>
      <Touchable
        onPress={() => ask(() => dispatch(settings.startPincodeActivation()))}
        style={[styles.card, styles.row, { backgroundColor: surface }]}
      >
        <View style={styles.texts}>
          <Text style={[styles.title, { color: text }]}>{translate('SETTINGS_PINCODE')}</Text>
          <Text style={[styles.description, { color: subtext }]}>
            {translate('SETTINGS_PINCODE_DESCRIPTION')}
          </Text>
        </View>
        <Text style={[styles.title, { color: button.text_tertiary }]}>{translate('CHANGE')}</Text>
      </Touchable>
      {identityCheck}
    </>
  )
}

/** Whether the phone lets the app notify, and which notifications there are. */
export function NotificationsCard() {
  const translate = useTranslate()
  const { surface, detail } = useThemedColors()
  const link = [styles.link, { borderTopColor: detail }]
  const openSettings = useNotificationSettings()
  const hasTimesheet = useAppSelector(selectHasTimesheetModuleAccess)

  const openPreferences = () => {
    trackClick({ label: 'go_to_web', action: 'notification settings' })
    const state = getState()
    return openWebPage(
      `/execute/notificationPreferences?employeeId=${getEmployeeId(state)}&contextId=${getCompanyId(state)}&narrowScreen=true`,
      // A failure has been logged.
      url => openURL(url).catch(() => undefined),
    )
  }

  return (
    <View style={[styles.card, { backgroundColor: surface }]}>
      <RowWithSwitch
        labelKey={TEXT.SETTINGS_NOTIFICATIONS}
        description={translate('SETTINGS_NOTIFICATIONS_DESCRIPTION')}
        value={useAppSelector(isNotificationsEnabledSelector)}
        onChange={() => void openSettings()}
      />
      {hasTimesheet && (
        <NewProfileMenuItem
          title={translate('SETTINGS_TIMESHEET_REMINDERS')}
          rightIcon={<Icon iconType="ChevronRightIcon" />}
          onPress={() =>
            openTab('HomeTab', { screen: 'Timesheet', params: { screen: 'SettingsView' } })
          }
          containerStyle={link}
        />
      )}
      <NewProfileMenuItem
        title={translate('SETTINGS_WEB_NOTIFICATIONS')}
        rightIcon={<Icon iconType="OpenInNewIcon" />}
        onPress={openPreferences}
        containerStyle={link}
      />
    </View>
  )
}

export function SavePicturesRow() {
  const [isOn, change] = useSavePictures()
  return (
    <RowWithSwitch
      labelKey={TEXT.ALLOW_SAVE_IMAGE}
      description={useTranslate()('ALLOW_SAVE_IMAGE_DESCRIPTION')}
      value={isOn}
      onChange={change}
    />
  )
}

const styles = StyleSheet.create({
  twoSegments: { flex: 2 },
  threeSegments: { flex: 3 },
  card: { borderRadius: BORDER_RADIUS.XXS, overflow: 'hidden' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: scale(64),
    paddingHorizontal: SPACING.MD,
  },
  link: { minHeight: scale(52), borderRadius: 0, borderTopWidth: StyleSheet.hairlineWidth },
  texts: { flex: 1, marginRight: SPACING.XS },
  title: { fontSize: FONT_SIZE.XS },
  description: { marginTop: SPACING.XXS, fontSize: FONT_SIZE.XXS, fontWeight: FONT_WEIGHT.LIGHT },
})

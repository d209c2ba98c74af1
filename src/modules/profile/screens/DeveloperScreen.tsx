import { FONT_WEIGHT, Header, useThemedColors } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { TextInput } from '@/components/inputs/TextInput'
import { Text } from '@/components/layout/Text'
import { Colors } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { teardownNotifications } from '@/modules/notifications/store/notificationActions'
import { changeServerUrl } from '@/modules/session/store/sessionActions'
import { getServerUrl } from '@/modules/session/store/sessionSelectors'
import { selectVersion } from '@/modules/session/store/versionReducer'
import { getState } from '@/store/handle'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { runAction } from '@/store/watch'
import { isValidUrl } from '@/utils/urls'

/** Tools for those who make the app. */
export function DeveloperScreen() {
  const translate = useTranslate()
  const { background, text } = useThemedColors()
  const [isCrashing, setCrashing] = useState(false)
  if (isCrashing) throw new Error('Error thrown from a child component')

  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <Header title={translate('MODULE_DEVELOPER_TOOLS')} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <ServerUrl />
        <Text style={[styles.title, { color: text }]}>
          {translate('DEVELOPER_TOOLS_TESTING_ACTIONS')}
        </Text>
        <Button
          titleKey={TEXT.DEVELOPER_TOOLS_JAVASCRIPT_APP_CRASH}
          onPress={() => setCrashing(true)}
        />
        <RemoteValues />
      </ScrollView>
    </View>
  )
}

/** Anything else would be asked of the page's own host, and lead the user there. */
const isServerAddress = (url: string) => /^https?:\/\/[^\s/?#]+[^\s?#]*$/i.test(url)

function ServerUrl() {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const [url, setUrl] = useState(() => getServerUrl(getState()))
  const [isRefused, setRefused] = useState(false)

  const save = async () => {
    try {
      if (!isServerAddress(url)) throw new Error('This is no address of a server')
      await isValidUrl(url)
    } catch {
      setRefused(true)
      return
    }
    // The old server ends the registrations only for somebody who is still signed in there.
    await runAction(teardownNotifications())
    dispatch(changeServerUrl(url))
  }

  return (
    <>
      <TextInput
        labelKey={TEXT.INPUT_LABEL_SERVER_URL}
        value={url}
        onChangeText={changed => {
          setUrl(changed)
          setRefused(false)
        }}
      />
      <Text role="alert" style={styles.error}>
        {isRefused && translate('ERROR_INVALID_SERVER_URL')}
      </Text>
      <Button titleKey={TEXT.BUTTON_SAVE} onPress={save} />
    </>
  )
}

function RemoteValues() {
  const { text, subtext } = useThemedColors()
  const { latestVersion, minVersion, showOptional } = useAppSelector(selectVersion)
  const values = {
    latest_version: latestVersion || '-',
    min_version: minVersion || '-',
    show_optional: showOptional,
  }
  return (
    <View style={styles.values}>
      <Text style={[styles.valuesTitle, { color: text }]}>Values from Remote Config</Text>
      {Object.entries(values).map(([name, value]) => (
        <Text key={name} style={[styles.value, { color: subtext }]}>{`${name}: ${value}`}</Text>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { paddingVertical: 16, marginHorizontal: 16 },
  error: { marginVertical: 8, fontSize: 18, color: Colors.OLD_PALETTE.RED_600 },
  title: { marginTop: 32, marginBottom: 8, fontSize: 20 },
  values: { marginTop: 32 },
  valuesTitle: { fontSize: 14, fontWeight: FONT_WEIGHT.MEDIUM },
  value: { marginTop: 4, fontSize: 12 },
})

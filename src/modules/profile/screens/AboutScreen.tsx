import { FONT_SIZE, Header, scale, SPACING } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { showAlert } from '@/api/showAlert'
import { Text } from '@/components/layout/Text'
import { Icon, type IconSet } from '@/components/media/Icon'
import { Row } from '@/components/rows/Row'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { config } from '@/config'
import { TEXT, type TextEntry } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { device } from '@/platform/device'
import { AssetsModal } from '../components/AssetsModal'
import { LicensesModal } from '../components/LicensesModal'
import { PrivacyPolicy } from '../components/PrivacyPolicy'

/** What the app is made of, and what it does with its users' data. */
export function AboutScreen() {
  const translate = useTranslate()
  const { background, text } = useOldThemedColors()
  const [opened, setOpened] = useState<'privacy' | 'licenses' | 'assets'>()
  const close = () => setOpened(undefined)
  const openPrivacy = () => {
    if (config.PRIVACY_URL) setOpened('privacy')
    else void showAlert(TEXT.ERROR, TEXT.ERROR_MESSAGE_CAN_NOT_OPEN_URL)
  }

  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <Header title={translate('ABOUT_APP')} />
      <ScrollView contentContainerStyle={styles.content}>
        <AboutRow
          icon={['MaterialCommunityIcons', 'scale-balance']}
          label={TEXT.BUTTON_PRIVACY_POLICY}
          onPress={openPrivacy}
        />
        <AboutRow
          icon={['SimpleLineIcons', 'book-open']}
          label={TEXT.LICENSES}
          onPress={() => setOpened('licenses')}
        />
        <AboutRow
          icon={['FontAwesome', 'cubes']}
          label={TEXT.ASSETS}
          onPress={() => setOpened('assets')}
        />
        <Text style={[styles.version, { color: text }]}>
          {`${translate('VERSION_NUMBER')}: ${device.readableVersion}`}
        </Text>
      </ScrollView>
      <PrivacyPolicy visible={opened === 'privacy'} onClose={close} />
      <LicensesModal visible={opened === 'licenses'} onClose={close} />
      <AssetsModal visible={opened === 'assets'} onClose={close} />
    </View>
  )
}

type AboutRowProps = { icon: [IconSet, string]; label: TextEntry; onPress: () => void }

function AboutRow({ icon: [iconSet, name], label, onPress }: AboutRowProps) {
  const { secondary, text } = useOldThemedColors()
  return (
    <Row onPress={onPress} style={styles.row}>
      <View style={styles.icon}>
        <Icon iconSet={iconSet} name={name} size={Base.sizes.icon} color={secondary} />
      </View>
      <Text textKey={label} style={[styles.label, { color: text }]} />
    </Row>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { paddingTop: SPACING.XS, paddingBottom: SPACING.MD },
  row: { minHeight: scale(64), paddingHorizontal: SPACING.MD },
  // The glyphs are of different widths.
  icon: { width: scale(32), alignItems: 'center' },
  label: { flex: 1, marginLeft: SPACING.SM, fontSize: FONT_SIZE.XS },
  version: { margin: SPACING.MD, fontSize: FONT_SIZE.XXS, textAlign: 'center' },
})

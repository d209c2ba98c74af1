import { useState } from 'react'
import { ActivityIndicator, StyleSheet } from 'react-native'
import { FullScreenModal } from '@/components/modals/FullScreenModal'
import { Colors } from '@/components/theme'
import { config } from '@/config'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { WebPage } from '@/platform/WebPage'
import type { AboutModalProps } from './LicensesModal'

/** The privacy statement, as the public website shows it without its own frame. */
export function PrivacyPolicy({ visible, onClose }: AboutModalProps) {
  const title = useTranslate()('BUTTON_PRIVACY_POLICY')
  const [isLoading, setLoading] = useState(true)
  return (
    <FullScreenModal visible={visible} onClose={onClose} titleTextKey={TEXT.BUTTON_PRIVACY_POLICY}>
      {isLoading && (
        <ActivityIndicator
          size="large"
          color={Colors.OLD_DEFAULT_COLORS.primary}
          style={styles.spinner}
        />
      )}
      <WebPage
        uri={`${config.PRIVACY_URL}?onlycontent`}
        title={title}
        onLoadEnd={setLoading}
        style={isLoading ? styles.hidden : styles.page}
      />
    </FullScreenModal>
  )
}

const styles = StyleSheet.create({
  spinner: { flex: 1 },
  page: { flex: 1 },
  hidden: { flex: 0, width: 0, height: 0 },
})

import { Button, Header, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useTranslate } from '@/i18n/useTranslate'
import { AccessOverviewTexts } from '../components/AccessOverviewTexts'
import { openFAQurl } from '../openFAQurl'

/** Explains to who misses functions that an administrator decides on them. */
export function AccessOverview() {
  const translate = useTranslate()
  const { background } = useThemedColors()
  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <Header title={translate('ENTITLEMENTS')} />
      <ScrollView contentContainerStyle={styles.texts}>
        <AccessOverviewTexts />
      </ScrollView>
      <Button
        type="secondary"
        title={translate('READ_MORE')}
        iconName="OpenInNewIcon"
        onPress={openFAQurl}
        containerStyle={styles.button}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  texts: { padding: SPACING.MD },
  button: { margin: SPACING.MD },
})

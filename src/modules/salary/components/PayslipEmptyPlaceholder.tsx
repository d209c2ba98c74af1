import { FONT_SIZE, scale, SPACING } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Picture } from '@/components/theme/Picture'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'

export function PayslipEmptyPlaceholder() {
  const { text } = useOldThemedColors()
  return (
    <View testID="payslip-empty-placeholder" style={styles.placeholder}>
      <Picture name="no_payslips_found" style={styles.picture} />
      <Text textKey={TEXT.PAYSLIP_EMPTY_STATE} style={[styles.text, { color: text }]} />
    </View>
  )
}

const styles = StyleSheet.create({
  placeholder: { alignItems: 'center', marginTop: scale(45), paddingHorizontal: SPACING.MD },
  picture: { width: scale(169), height: scale(208) },
  text: { marginTop: SPACING.MD, fontSize: FONT_SIZE.MD, textAlign: 'center' },
})

import { FONT_WEIGHT, Header } from '@ldg/loomwright-shared'
import { ScrollView, StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base, Mixins } from '@/components/theme'
import { Picture } from '@/components/theme/Picture'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT, type TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'

/** The rules of the plant, and what becomes of it. */
export function InfoScreen() {
  const translate = useTranslate()
  const { plant, text: color } = useOldThemedColors()
  const rules: { icon: string; color: string; textKey: TextKey }[] = [
    { icon: 'sprout', color: plant.leaf, textKey: 'PLANT_RULES_R1' },
    { icon: 'fire', color: plant.flame, textKey: 'PLANT_RULES_R2' },
    { icon: 'clock-outline', color: plant.clock, textKey: 'PLANT_RULES_R3' },
    { icon: 'earth', color: plant.earth, textKey: 'PLANT_RULES_R4' },
  ]
  const paragraph = (textKey: TextKey, isTitle = false) => (
    <Text
      textKey={TEXT[textKey]}
      accessibilityRole={isTitle ? 'header' : undefined}
      style={[styles.text, isTitle && styles.title, { color }]}
    />
  )

  return (
    <View style={[styles.screen, { backgroundColor: plant.module }]}>
      <Header title={translate('PLANT_INFO_HEADER')} backgroundColor={plant.info_header} />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        {rules.map(rule => (
          <View key={rule.icon} style={styles.rule}>
            <Icon iconSet="MaterialCommunityIcons" name={rule.icon} size={20} color={rule.color} />
            <Text textKey={TEXT[rule.textKey]} style={[styles.text, styles.ruleText, { color }]} />
          </View>
        ))}
        {paragraph('PLANT_INFO_TITLE', true)}
        {paragraph('PLANT_INFO_P1')}
        {paragraph('PLANT_INFO_P2')}
        {paragraph('PLANT_INFO_P3')}
        {paragraph('PLANT_INFO_TERMS_TITLE', true)}
        {paragraph('PLANT_INFO_TERMS1')}
        {paragraph('PLANT_INFO_TERMS2')}
        <Picture name="plant_partner" style={styles.logo} />
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { rowGap: Base.spacing.md, padding: Base.spacing.lg },
  rule: { flexDirection: 'row', columnGap: Base.spacing.md },
  ruleText: { flex: 1 },
  text: { fontSize: Mixins.scale(14), lineHeight: Mixins.scale(21) },
  title: { fontSize: Mixins.scale(16), fontWeight: FONT_WEIGHT.MEDIUM },
  logo: { width: '100%', height: 35, marginVertical: Base.spacing.md },
})

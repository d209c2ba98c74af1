import { FONT_WEIGHT, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Base } from '@/components/theme'
import { TEXT } from '@/i18n/texts'

/** In the place of a project's sections, for those who may see none of them. */
export function NoAccess() {
  const { subtext: color } = useThemedColors()
  return (
    <View style={styles.texts}>
      <Text textKey={TEXT.PROJECTS_DETAILS_EMPTY_STATE_TITLE} style={[styles.title, { color }]} />
      <Text textKey={TEXT.PROJECTS_DETAILS_EMPTY_STATE_SUBTITLE} style={[styles.text, { color }]} />
    </View>
  )
}

const styles = StyleSheet.create({
  texts: { padding: Base.spacing.lg, rowGap: Base.spacing.xs },
  title: { fontSize: Base.fonts.m, fontWeight: FONT_WEIGHT.MEDIUM, textAlign: 'center' },
  text: { fontSize: Base.fonts.s, fontWeight: '300', textAlign: 'center' },
})

import { FONT_WEIGHT, scale } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { decorative } from '@/components/access/decorative'
import { Text } from '@/components/layout/Text'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT, type TextKey } from '@/i18n/texts'

type SetupTextsProps = {
  title: TextKey
  description?: TextKey
  /** Leaves only the description's room, so that what stands below it stays where it is. */
  isDescriptionHidden?: boolean
}

/** What a step of the security set-up is about. */
export function SetupTexts({ title, description, isDescriptionHidden }: SetupTextsProps) {
  const colors = useOldThemedColors()
  return (
    <View style={styles.texts}>
      <Text role="heading" textKey={TEXT[title]} style={[styles.title, { color: colors.title }]} />
      {description && (
        <Text
          {...(isDescriptionHidden && decorative)}
          textKey={TEXT[description]}
          style={[
            styles.description,
            { color: colors.text_light },
            isDescriptionHidden && styles.hidden,
          ]}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  texts: { paddingHorizontal: scale(14), gap: scale(12) },
  title: { fontSize: scale(18), fontWeight: FONT_WEIGHT.MEDIUM, textAlign: 'center' },
  description: { fontSize: scale(16), lineHeight: scale(22), textAlign: 'center' },
  hidden: { opacity: 0 },
})

import { FONT_WEIGHT } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Base, Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { selectIsReadOnly } from '@/modules/session/store/permissionsReducer'
import { useAppSelector } from '@/store/hooks'

/** In place of the entries of a day or week that has none. */
export function NoHours() {
  const isReadOnly = useAppSelector(selectIsReadOnly)
  const { text, text_light } = useOldThemedColors()
  return (
    <View style={styles.texts}>
      <Text textKey={TEXT.TIMESHEET_EMPTY_STATE_TITLE} style={[styles.title, { color: text }]} />
      {!isReadOnly && (
        <Text
          textKey={TEXT.TIMESHEET_EMPTY_STATE_TEXT}
          style={[styles.text, { color: text_light }]}
        />
      )}
    </View>
  )
}

const { scale } = Mixins

const styles = StyleSheet.create({
  texts: { alignItems: 'center', rowGap: Base.spacing.xs, paddingTop: scale(60) },
  title: { fontSize: scale(18), fontWeight: FONT_WEIGHT.MEDIUM },
  text: { fontSize: scale(14), textAlign: 'center' },
})

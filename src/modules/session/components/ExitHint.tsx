import { FONT_FAMILY, PALETTE, scale } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { TEXT } from '@/i18n/texts'

/** Says for a moment what a second press of the back button does. */
export function ExitHint() {
  return (
    <View style={styles.place}>
      <View role="status" style={styles.hint}>
        <Text textKey={TEXT.EXIT_APP} style={styles.text} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: scale(16),
    right: scale(16),
    bottom: 50,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  hint: {
    paddingVertical: scale(10),
    paddingHorizontal: scale(18),
    borderRadius: scale(22),
    backgroundColor: PALETTE.GREY_100,
  },
  text: { color: PALETTE.WHITE, fontSize: scale(14), fontFamily: FONT_FAMILY },
})

import { PALETTE } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Mixins } from '@/components/theme'

/** A row of dots, the current one filled. */
export const Pagination = ({ count, current }: { count: number; current: number }) =>
  count > 1 && (
    <View style={styles.row}>
      {Array.from({ length: count }, (_, index) => (
        <View key={index} style={[styles.dot, index === current && styles.current]} />
      ))}
    </View>
  )

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: Mixins.scale(6) },
  dot: {
    width: Mixins.scale(8),
    height: Mixins.scale(8),
    borderRadius: Mixins.scale(4),
    borderWidth: 1,
    borderColor: PALETTE.WHITE,
  },
  current: { backgroundColor: PALETTE.WHITE },
})

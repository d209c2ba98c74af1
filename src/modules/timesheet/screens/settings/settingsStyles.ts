import { FONT_WEIGHT } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import { Base, Mixins } from '@/components/theme'

const { spacing } = Base
const { scale } = Mixins

export const settingsStyles = StyleSheet.create({
  card: { rowGap: spacing.sm, padding: spacing.md, borderWidth: 1, borderRadius: scale(8) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: spacing.sm,
    minHeight: scale(40),
  },
  title: { flex: 1, fontSize: scale(16), fontWeight: FONT_WEIGHT.MEDIUM },
  label: { flex: 1, fontSize: scale(14) },
  value: { fontSize: scale(16), fontWeight: FONT_WEIGHT.MEDIUM },
  description: { fontSize: scale(13), lineHeight: scale(18) },
  disabled: { opacity: 0.5 },
})

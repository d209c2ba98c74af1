/*
 * Builds a style sheet from a colour set, with a new sheet for each call. The overnight notice has
 * white letters whatever the set, so its background, entry_default, has to stay dark enough to
 * read them on.
 */
import { PALETTE } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import { Base, Mixins, type OldThemedColorSet } from '@/components/theme'

const { spacing } = Base
/**
 * Taken from the theme once, when the module loads; what differs between calls is the colours.
 */
const { scale } = Mixins

/** The look that the timesheet's sheets share. */
export const buildModalStyles = ({ surface, border, error, text, timesheet }: OldThemedColorSet) =>
  StyleSheet.create({
    content: { rowGap: spacing.md, paddingHorizontal: spacing.md, paddingBottom: spacing.lg },
    message: { fontSize: scale(14), lineHeight: scale(20), color: error },
    hint: { fontSize: scale(14), lineHeight: scale(20), color: text },
    overnight: {
      padding: spacing.sm,
      borderRadius: scale(8),
      backgroundColor: timesheet.entry_default,
    },
    overnightText: { fontSize: scale(14), lineHeight: scale(20), color: PALETTE.WHITE },
    times: { flexDirection: 'row', borderRadius: scale(8), backgroundColor: surface },
    timeDivider: { width: 1, marginVertical: spacing.sm, backgroundColor: border },
    comment: { borderRadius: scale(8), backgroundColor: surface },
  })

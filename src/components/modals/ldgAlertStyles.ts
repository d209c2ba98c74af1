import { FONT_FAMILY, FONT_WEIGHT } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import { FIELD_FONT_SIZE } from '../inputs/fieldFontSize'
import { edge } from '../overlay/edge'
import { Base, Colors, type OldThemedColorSet } from '../theme'

const { spacing } = Base

const common = (colors: OldThemedColorSet) =>
  ({
    box: {
      width: '80%',
      maxWidth: 480,
      maxHeight: '100%',
      backgroundColor: colors.background,
      ...edge(colors.border),
    },
    title: { color: colors.text, fontSize: spacing.md, fontWeight: FONT_WEIGHT.MEDIUM },
    subtitle: { color: colors.text, fontSize: spacing.sm },
    input: {
      marginTop: spacing.sm,
      padding: spacing.xs,
      backgroundColor: colors.surface,
      color: colors.text,
      outlineColor: colors.primary,
      fontFamily: FONT_FAMILY,
      fontSize: FIELD_FONT_SIZE,
    },
    buttonText: {
      color: colors.alertWithInput.button_text,
      fontSize: spacing.md,
      fontWeight: FONT_WEIGHT.MEDIUM,
      textAlign: 'center',
    },
  }) as const

/** A rounded box with centred texts and two equal buttons under a thin line. */
export const iosStyles = (colors: OldThemedColorSet) => {
  const { box, title, subtitle, input, buttonText } = common(colors)
  const button = {
    flex: 1,
    paddingVertical: spacing.sm,
    borderTopWidth: 0.5,
    borderColor: Colors.OLD_PALETTE.GRAY_500,
  }
  return StyleSheet.create({
    box: { ...box, borderRadius: spacing.sm, overflow: 'hidden' },
    texts: { padding: spacing.md },
    title: { ...title, textAlign: 'center' },
    subtitle: { ...subtitle, textAlign: 'center', marginTop: spacing.xxs },
    input,
    buttons: { flexDirection: 'row' },
    cancel: button,
    confirm: { ...button, borderLeftWidth: 0.5 },
    buttonText,
  })
}

/** A square box with texts at the left and its buttons at the right. */
export const androidStyles = (colors: OldThemedColorSet) => {
  const { box, title, subtitle, input, buttonText } = common(colors)
  return StyleSheet.create({
    box,
    texts: { padding: spacing.lg },
    title: { ...title, marginLeft: spacing.xs },
    subtitle: { ...subtitle, marginLeft: spacing.xs, marginTop: spacing.xs },
    input,
    buttons: { flexDirection: 'row', justifyContent: 'flex-end' },
    cancel: { padding: spacing.md },
    confirm: { paddingVertical: spacing.md, paddingHorizontal: spacing.lg },
    buttonText,
  })
}

import { FONT_WEIGHT, PALETTE } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base, Colors, Mixins } from '@/components/theme'
import { TEXT, type TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'

type InfoMessageProps = {
  visible: boolean
  title: TextKey
  text: TextKey
  onDismiss: () => void
}

/** A hint over the bottom of a view, until the user closes it. */
export function InfoMessage({ visible, title, text, onDismiss }: InfoMessageProps) {
  const translate = useTranslate()
  if (!visible) return null
  return (
    <View style={styles.box}>
      <Text textKey={TEXT[title]} style={styles.title} />
      <Text textKey={TEXT[text]} style={styles.text} />
      <Touchable
        accessibilityLabel={translate('A11Y_LABEL_CLOSE')}
        hitSlop={Base.spacing.sm}
        onPress={onDismiss}
        style={styles.close}
      >
        <Icon
          iconSet="MaterialCommunityIcons"
          name="close"
          size={Mixins.scale(24)}
          color={PALETTE.WHITE}
        />
      </Touchable>
    </View>
  )
}

const { spacing } = Base

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    // Clear of the buttons that float there.
    bottom: Mixins.scale(80),
    left: spacing.md,
    right: spacing.md,
    padding: spacing.md,
    borderRadius: Mixins.scale(10),
    backgroundColor: Colors.OLD_DEFAULT_COLORS.timesheet.primary,
  },
  close: { position: 'absolute', top: spacing.md, right: spacing.md },
  title: {
    marginTop: spacing.xxs,
    marginBottom: spacing.xs,
    // Clear of the close button.
    marginRight: spacing.xxl,
    color: PALETTE.WHITE,
    fontSize: Mixins.scale(16),
    fontWeight: FONT_WEIGHT.MEDIUM,
  },
  text: {
    marginTop: spacing.xxs,
    color: PALETTE.WHITE,
    fontSize: Mixins.scale(14),
    lineHeight: Mixins.scale(18),
  },
})

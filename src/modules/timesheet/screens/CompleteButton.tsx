import { FONT_WEIGHT, PALETTE, SPACING } from '@ldg/loomwright-shared'
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { decorative } from '@/components/access/decorative'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base, Mixins, type OldThemedColorSet } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useActOnce } from '@/design-system/useActOnce'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'

type CompleteButtonProps = {
  /** May return a promise: further presses are ignored until it settles. */
  onPress: () => unknown
  isDisplayed: boolean
  isLoading: boolean
  /** The week or month is complete. */
  isChecked: boolean
  style?: StyleProp<ViewStyle>
}

/** Completes a week or a month, or opens it again. */
export function CompleteButton({
  onPress,
  isDisplayed,
  isLoading,
  isChecked,
  style,
}: CompleteButtonProps) {
  const translate = useTranslate()
  const styles = buildStyles(useOldThemedColors(), isChecked)
  const press = useActOnce(onPress)
  return (
    <View pointerEvents="box-none" style={[styles.row, style]}>
      {isDisplayed && (
        <Touchable
          role="checkbox"
          aria-checked={isChecked}
          aria-busy={isLoading}
          accessibilityLabel={translate('COMPLETE')}
          disabled={isLoading}
          onPress={() => void press()}
          style={styles.button}
        >
          {isLoading ? (
            <ActivityIndicator {...decorative} size="small" color={PALETTE.WHITE} />
          ) : (
            <>
              <Icon
                iconSet="MaterialCommunityIcons"
                name={isChecked ? 'checkbox-marked' : 'checkbox-blank'}
                size={Base.sizes.icon_small}
                color={PALETTE.WHITE}
              />
              <Text textKey={TEXT.COMPLETE} style={styles.text} />
            </>
          )}
        </Touchable>
      )}
    </View>
  )
}

const { scale } = Mixins
const HEIGHT = scale(44)

const buildStyles = ({ primary }: OldThemedColorSet, isChecked: boolean) =>
  StyleSheet.create({
    row: {
      position: 'absolute',
      bottom: SPACING.MD,
      left: 0,
      right: 0,
      flexDirection: 'row',
      paddingHorizontal: scale(14),
    },
    button: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      columnGap: Base.spacing.xs,
      width: '48%',
      height: HEIGHT,
      borderRadius: HEIGHT / 2,
      backgroundColor: isChecked ? 'rgb(109, 212, 0)' : primary,
    },
    text: { fontSize: scale(14), fontWeight: FONT_WEIGHT.MEDIUM, color: PALETTE.WHITE },
  })

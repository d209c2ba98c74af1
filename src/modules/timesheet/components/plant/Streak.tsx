import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useTranslate } from '@/i18n/useTranslate'
import { useAppSelector } from '@/store/hooks'

/** On how many days in a row hours were logged the same day. */
export function Streak() {
  const translate = useTranslate()
  const { plant: colors, title } = useOldThemedColors()
  const { isKnown, plantStreak, longestPlantStreak } = useAppSelector(({ plant }) => plant)
  const shown = (days?: number) => (isKnown && days !== undefined ? days : '–')
  const flame = <Icon iconSet="MaterialCommunityIcons" name="fire" size={20} color={colors.flame} />
  return (
    <View style={[styles.card, { backgroundColor: colors.module }]}>
      <View style={styles.row}>
        <Text style={[styles.text, { color: colors.streak }]}>
          {translate('PLANT_SCREEN_STREAK')}
          {shown(plantStreak)}
        </Text>
        {flame}
      </View>
      <View style={styles.row}>
        <Text style={[styles.text, styles.light, { color: title }]}>
          {translate('PLANT_SCREEN_LONGEST_STREAK')}
          {shown(longestPlantStreak)}
        </Text>
        {flame}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    width: '90%',
    height: Mixins.scale(80),
    alignSelf: 'center',
    justifyContent: 'center',
    borderRadius: 7,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: Mixins.scale(4),
  },
  text: { fontSize: 20 },
  light: { fontWeight: '300' },
})

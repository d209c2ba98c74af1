import { FONT_FAMILY } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { Text } from '../layout/Text'
import { Base, Mixins } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'

type TimeSelectsProps = {
  /** "HH:mm" */
  value: string
  onChange: (value: string) => void
  minuteInterval: number
}

const numbers = (end: number, step: number) =>
  Array.from({ length: Math.ceil(end / step) }, (_, index) => String(index * step).padStart(2, '0'))

/** A time of day, as two lists. */
export function TimeSelects({ value, onChange, minuteInterval }: TimeSelectsProps) {
  const colors = useOldThemedColors()
  const isDark = useAppSelector(themeSelector) === 'dark'
  const language = useAppSelector(getLanguage) === 'en' ? 'en' : 'nb'
  const names = new Intl.DisplayNames(language, { type: 'dateTimeField' })
  const [hour = '00', minute = '00'] = value.split(':')

  const style = {
    ...select,
    color: colors.text,
    backgroundColor: colors.background,
    colorScheme: isDark ? 'dark' : 'light',
  }
  const list = (field: 'hour' | 'minute', chosen: string, options: string[]) => (
    <select
      aria-label={names.of(field)}
      value={chosen}
      style={style}
      onChange={({ target }) =>
        onChange(field === 'hour' ? `${target.value}:${minute}` : `${hour}:${target.value}`)
      }
    >
      {options.map(option => (
        <option key={option}>{option}</option>
      ))}
    </select>
  )
  // A time from elsewhere may lie between the steps.
  const minutes = [...new Set([...numbers(60, minuteInterval), minute])].sort()

  return (
    <View style={styles.row}>
      {list('hour', hour, numbers(24, 1))}
      <Text style={[styles.colon, { color: colors.text }]}>:</Text>
      {list('minute', minute, minutes)}
    </View>
  )
}

const select = {
  appearance: 'none',
  border: 0,
  borderRadius: Mixins.scale(8),
  padding: `${Base.spacing.sm}px ${Base.spacing.lg}px`,
  fontFamily: FONT_FAMILY,
  fontSize: Mixins.scale(30),
} as const

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Base.spacing.sm,
    padding: Base.spacing.xl,
  },
  colon: { fontSize: Mixins.scale(30) },
})

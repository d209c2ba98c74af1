import { Header } from '@ldg/loomwright-shared'
import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { useHardwareBackPress } from '@/components/hooks/useHardwareBackPress'
import { KeyboardScrollView } from '@/components/layout/KeyboardScrollView'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useTranslate } from '@/i18n/useTranslate'
import { useAppDispatch } from '@/store/hooks'
import { seenFlagsActions } from '@/store/seenFlagsSlice'
import { RegistrationCard } from './settings/RegistrationCard'
import { ReminderCard } from './settings/ReminderCard'

/** How the employee logs hours, and is reminded of it. */
export function SettingsView() {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const navigation = useNavigation()
  const { timesheet } = useOldThemedColors()

  // Whoever is here needs no hint that leads here.
  useEffect(() => {
    dispatch(seenFlagsActions.timesheetGridInfoSeen())
  }, [dispatch])

  // Past the other views, to what lies below the timesheet.
  const leave = () => navigation.getParent()?.goBack()
  useHardwareBackPress(leave)

  return (
    <View style={[styles.screen, { backgroundColor: timesheet.background }]}>
      <Header
        title={translate('SETTINGS')}
        backgroundColor={timesheet.background}
        onLeftPress={leave}
      />
      <KeyboardScrollView contentContainerStyle={styles.cards}>
        <RegistrationCard />
        <ReminderCard />
      </KeyboardScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  cards: { rowGap: Base.spacing.md, padding: Base.spacing.md },
})

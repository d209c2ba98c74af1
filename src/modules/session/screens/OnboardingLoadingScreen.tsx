import { ActivityIndicator } from 'react-native'
import { Base, Colors } from '@/components/theme'

/** Stands only while no step of the set-up has been opened yet. */
export function OnboardingLoadingScreen() {
  return (
    <ActivityIndicator
      size="large"
      color={Colors.OLD_PALETTE.TURQUOIS_500}
      style={Base.styles.container}
    />
  )
}

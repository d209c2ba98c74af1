import { StyleSheet } from 'react-native'
import { Picture } from '@/components/theme/Picture'
import { scale } from '@/design-system/sizes'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { useAppSelector } from '@/store/hooks'

export function LedgoraLogo() {
  const isLight = useAppSelector(themeSelector) === 'light'
  return (
    <Picture
      name={isLight ? 'logo' : 'logo_full_white'}
      accessibilityLabel="Ledgora"
      style={styles.logo}
    />
  )
}

const styles = StyleSheet.create({
  logo: {
    width: scale(200),
    height: scale(90),
    alignSelf: 'center',
    marginTop: scale(33),
    marginBottom: scale(20),
  },
})

import { Header, useThemedColors } from '@ldg/loomwright-shared'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { StyleSheet, View } from 'react-native'
import { useTranslate } from '@/i18n/useTranslate'
import { NothingYet } from '@/modules/home/components/NothingYet'
import { NavigationService } from '@/navigation/navigationService'

const Stack = createNativeStackNavigator()

/** The camera isn't part of this version yet: its name, and the way back. */
export function CameraNavigator() {
  return (
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name="Camera" component={Placeholder} />
      <Stack.Screen name="ImageViewer" component={Placeholder} />
    </Stack.Navigator>
  )
}

function Placeholder() {
  const translate = useTranslate()
  const { background } = useThemedColors()
  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <Header
        title={translate('CAMERA')}
        onLeftPress={() => NavigationService.navigate('App', { screen: 'HomeTab' })}
      />
      <NothingYet />
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1 } })

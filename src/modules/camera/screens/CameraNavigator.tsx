import { returnToTab } from '@/navigation/openAbove'
import type { CameraRoutes } from '@/navigation/routes'
import { createStackNavigator } from '@/navigation/stackNavigator'
import { CameraScreen } from './CameraScreen'
import { ImageViewerScreen } from './ImageViewerScreen'

const Stack = createStackNavigator<CameraRoutes>()

/** The camera, and above it what it has brought. */
export function CameraNavigator() {
  return (
    <Stack.Navigator screenOptions={{ headerShown: false, gestureEnabled: false }}>
      <Stack.Screen name="Camera" component={CameraScreen} />
      <Stack.Screen
        name="ImageViewer"
        component={ImageViewerScreen}
        options={{ animation: 'none' }}
        listeners={returnToTab}
      />
    </Stack.Navigator>
  )
}

import {
  type NavigationProp,
  type RouteProp,
  useIsFocused,
  useNavigation,
  useRoute,
} from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { openTab } from '@/navigation/openTab'
import type { CameraRoutes } from '@/navigation/routes'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { trackClick } from '@/utils/analytics'
import { Camera } from '../components/Camera'
import { getFiles, saveImageData } from '../store/imageReducer'

/** The camera as its visitor needs it. What it brings is shown in the viewer. */
export function CameraScreen() {
  const dispatch = useAppDispatch()
  const navigation = useNavigation<NavigationProp<CameraRoutes>>()
  const { params } = useRoute<RouteProp<CameraRoutes, 'Camera'>>()
  const { triggeredFrom = 'MAIN_CAMERA', travelExpenseId, projectId } = params ?? {}
  const visit = `${triggeredFrom} ${travelExpenseId} ${projectId}`
  const isProfile = triggeredFrom === 'PROFILE_SCREEN'

  // Files may wait while the app is locked, or since the viewer was left by a notification. The viewer
  // opens for what this visit has brought, and from the camera's tab for whatever waits.
  const isFocused = useIsFocused()
  const hasFiles = useAppSelector(getFiles).length > 0
  const [completeVisit, setCompleteVisit] = useState<string>()
  const isWaiting = hasFiles && (completeVisit === visit || triggeredFrom === 'MAIN_CAMERA')
  useEffect(() => {
    if (isFocused && isWaiting)
      navigation.navigate('ImageViewer', { triggeredFrom, travelExpenseId, projectId })
  }, [isFocused, isWaiting, navigation, triggeredFrom, travelExpenseId, projectId])

  const goBack = () => {
    trackClick({ label: 'camera', action: 'exit' })
    if (isProfile) openTab('MyOverviewTab', { screen: 'Settings', initial: false })
    else navigation.goBack()
  }

  return (
    <Camera
      // What was taken for one purpose doesn't go along for another.
      key={visit}
      initialCameraType={isProfile ? 'front' : 'back'}
      orientation={triggeredFrom === 'PROJECT' ? undefined : 'portrait'}
      isMultipleModeDisabled={isProfile}
      showFilePicker
      goBack={goBack}
      onCompletion={data => {
        trackClick({ label: 'number_of_images', action: String(data.files.length) })
        dispatch(saveImageData(data))
        setCompleteVisit(visit)
      }}
    />
  )
}

import {
  type NavigationProp,
  type RouteProp,
  useIsFocused,
  useNavigation,
  useRoute,
} from '@react-navigation/native'
import { useEffect } from 'react'
import { openTab } from '@/navigation/openTab'
import type { CameraRoutes } from '@/navigation/routes'
import { getState } from '@/store/handle'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { trackClick } from '@/utils/analytics'
import { Camera } from '../components/Camera'
import {
  getFiles,
  getSeries,
  leaveSeries,
  type PickedFile,
  saveImageData,
  setSeries,
} from '../store/imageReducer'

/** The camera as its visitor needs it. What it brings is shown in the viewer. */
export function CameraScreen() {
  const dispatch = useAppDispatch()
  const navigation = useNavigation<NavigationProp<CameraRoutes>>()
  const { params } = useRoute<RouteProp<CameraRoutes, 'Camera'>>()
  const { triggeredFrom = 'MAIN_CAMERA', travelExpenseId, projectId } = params ?? {}
  const purpose = `${triggeredFrom} ${travelExpenseId} ${projectId}`
  const isProfile = triggeredFrom === 'PROFILE_SCREEN'
  const meant = (files: PickedFile[]) => files.map(file => ({ ...file, purpose }))

  // Files may wait since the app was locked or ended, or the viewer left by a notification. They come first.
  // Those for another purpose bring the menu of targets.
  const isFocused = useIsFocused()
  const [waiting] = useAppSelector(getFiles)
  const isWaiting = isFocused && !!waiting
  const isMeant = waiting?.purpose === purpose
  useEffect(() => {
    if (!isWaiting) return undefined
    const visit = { triggeredFrom, travelExpenseId, projectId }
    // On the first visit the navigator is still being made, and would forget where it was sent.
    const frame = requestAnimationFrame(() =>
      navigation.navigate('ImageViewer', isMeant ? visit : { triggeredFrom: 'MAIN_CAMERA' }),
    )
    return () => cancelAnimationFrame(frame)
  }, [isWaiting, isMeant, navigation, triggeredFrom, travelExpenseId, projectId])

  const series = useAppSelector(getSeries)
  const isSeriesLeft = series.some(photo => photo.purpose !== purpose)
  useEffect(() => {
    if (isSeriesLeft) dispatch(leaveSeries())
  }, [isSeriesLeft, dispatch])

  const goBack = () => {
    trackClick({ label: 'camera', action: 'exit' })
    if (isProfile) openTab('MyOverviewTab', { screen: 'Settings', initial: false })
    else navigation.goBack()
  }

  return (
    <Camera
      // Each purpose begins with its own lens.
      key={purpose}
      initialCameraType={isProfile ? 'front' : 'back'}
      orientation={triggeredFrom === 'PROJECT' ? undefined : 'portrait'}
      isMultipleModeDisabled={isProfile}
      showFilePicker
      goBack={goBack}
      photos={isSeriesLeft ? [] : series}
      onPhotosChange={photos => dispatch(setSeries(meant(photos)))}
      onCompletion={({ files, isFromCamera }) => {
        trackClick({ label: 'number_of_images', action: String(files.length) })
        const kept = getState().image
        dispatch(
          saveImageData({
            files: [...kept.files, ...meant(files)],
            isFromCamera: isFromCamera || kept.isFromCamera,
          }),
        )
      }}
    />
  )
}

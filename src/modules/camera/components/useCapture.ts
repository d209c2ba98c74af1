import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { TEXT } from '@/i18n/texts'
import type { PhotoCameraHandle } from '@/platform/PhotoCamera'
import { shrinkPicture } from '@/platform/shrinkPicture'
import { dispatch } from '@/store/handle'
import { toastActions, ToastType } from '@/store/toastSlice'
import { trackClick } from '@/utils/analytics'
import { logger } from '@/utils/logger'
import { MAX_NUMBER_OF_IMAGES, showMaxNumberOfImagesReachedAlert } from '../imageLimit'
import { nameNow, takeLateChoice } from '../pickFiles'
import type { ImageData, PickedFile } from '../store/imageReducer'

const PHOTO_BOUNDS = { width: 2448, height: 3264 }

function tell(failure: unknown) {
  logger.log.error(failure)
  const texts = { titleKey: TEXT.ERROR, messageKey: TEXT.ERROR_UNEXPECTED_MESSAGE }
  dispatch(toastActions.setToast({ type: ToastType.Error, ...texts }))
}

type Capture = {
  isSeries: boolean
  photos: PickedFile[]
  onPhotosChange: (photos: PickedFile[]) => void
  onCompletion: (data: ImageData) => void
}

/** Collects the photos of a series, and completes with them and whatever else the user chooses. */
export function useCapture({ isSeries, photos, onPhotosChange, onCompletion }: Capture) {
  const camera = useRef<PhotoCameraHandle>(null)
  const [isTaking, setTaking] = useState(false)
  const [isPicking, setPicking] = useState(false)
  // What comes late joins the series as it is by then: it may have grown, or been thrown away.
  const series = useRef<PickedFile[] | undefined>(photos)
  useLayoutEffect(() => {
    series.current = photos
    // Once the camera was opened for something else, the series is no longer this one's.
    return () => {
      series.current = undefined
    }
  }, [photos])

  const complete = (more: PickedFile[] = []) => {
    const files = [...(series.current ?? []), ...more]
    if (series.current) onPhotosChange([])
    onCompletion({ files, isFromCamera: files.some(({ source }) => !source) })
  }

  const takePicture = async () => {
    if (photos.length >= MAX_NUMBER_OF_IMAGES) {
      trackClick({ label: 'camera', action: 'image_limit_reached' })
      void showMaxNumberOfImagesReachedAlert()
      return
    }
    trackClick({ label: 'camera', action: 'take_picture' })
    setTaking(true)
    try {
      const taken = await camera.current?.takePhoto()
      if (!taken) return
      const path = await shrinkPicture(taken, PHOTO_BOUNDS, { quality: 0.8 })
      const photo = { path, mimeType: 'image/jpg', name: nameNow() }
      if (isSeries && series.current) onPhotosChange([...series.current, photo])
      else complete([photo])
    } catch (failure) {
      tell(failure)
    } finally {
      setTaking(false)
    }
  }

  const take = async (choice: Promise<PickedFile[]>) => {
    try {
      const files = await choice
      if (files.length) complete(files)
    } catch (failure) {
      tell(failure)
    }
  }

  /** The picker goes at once, and what was chosen comes later: nobody should choose it again. */
  const pick = async (choice: Promise<PickedFile[]>) => {
    setPicking(true)
    await take(choice)
    setPicking(false)
  }

  const discard = () => {
    onPhotosChange([])
    // An iPhone's picker for files never answers when it is swiped away while it still opens.
    setPicking(false)
  }

  const pickLate = useEffectEvent(() => void take(takeLateChoice()))
  useEffect(() => pickLate(), [])

  return { camera, isTaking, isPicking, takePicture, pick, complete, discard }
}

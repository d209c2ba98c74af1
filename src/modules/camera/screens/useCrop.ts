import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { CropperError, LdgCropper } from '@/native/LdgCropper'
import { getState } from '@/store/handle'
import { useAppDispatch } from '@/store/hooks'
import { toastActions, ToastType } from '@/store/toastSlice'
import { trackClick } from '@/utils/analytics'
import { getFiles, getIsFromCamera, type PickedFile, saveImageData } from '../store/imageReducer'

/** Lets the user cut the shown file to a part of it, which takes its place. */
export function useCrop(shown?: PickedFile) {
  const dispatch = useAppDispatch()
  const translate = useTranslate()

  return async (isSquare: boolean) => {
    if (!shown) return
    trackClick({ label: 'cropping', action: 'cropping_start' })
    try {
      const { imagePath, croppedAutomatically } = await LdgCropper.openCropper({
        imagePath: shown.path,
        doneButtonTitle: translate('BUTTON_DONE'),
        cancelButtonTitle: translate('BUTTON_CANCEL'),
        toolbarTitle: translate('EDIT_PHOTO'),
        isCropped: shown.isCropped ?? false,
        isSquareDefaultAspectRatio: isSquare,
      })
      const how = croppedAutomatically ? 'automatically' : 'manually'
      trackClick({ label: 'cropping', action: `cropping_done_${how}` })
      const cropped = { ...shown, path: imagePath, isCropped: true }
      const files = getFiles(getState()).map(file => (file.path === shown.path ? cropped : file))
      dispatch(saveImageData({ files, isFromCamera: getIsFromCamera(getState()) }))
    } catch (failure) {
      const code = failure instanceof CropperError ? failure.code : undefined
      if (code === 'user_cancelled') {
        trackClick({ label: 'cropping', action: 'cropping_cancel' })
        return
      }
      const messageKey =
        code === 'unexpected_error'
          ? TEXT.ERROR_UNEXPECTED_MESSAGE
          : TEXT.ERROR_COULD_NOT_SAVE_CROPPED_IMAGE
      dispatch(toastActions.setToast({ type: ToastType.Error, titleKey: TEXT.ERROR, messageKey }))
    }
  }
}

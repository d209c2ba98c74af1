import { call, put, select } from 'typed-redux-saga'
import { TEXT } from '@/i18n/texts'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { isShown } from '@/navigation/isShown'
import { leaveCamera } from '@/navigation/openAbove'
import { requestIfNeeded } from '@/platform/requestIfNeeded'
import { toastActions, ToastType } from '@/store/toastSlice'
import { onEvery } from '@/store/watch'
import { trackClick } from '@/utils/analytics'
import { logger } from '@/utils/logger'
import { savePhotos } from '../saveToCameraRoll'
import { getFiles } from './imageReducer'
import * as actions from './receptionActions'
import { getReceptionUrl, sendKeptFiles } from './uploadFile'

const { RECEPTION_ARCHIVE, RECEPTION_PROJECT, RECEPTION_VOUCHER } = actions

const MESSAGES = {
  [RECEPTION_VOUCHER]: [
    TEXT.CONFIRMATION_VOUCHER_MODAL_DESCRIPTION,
    TEXT.CONFIRMATION_VOUCHER_MODAL_DESCRIPTION_MULTIPLE,
  ],
  [RECEPTION_ARCHIVE]: [
    TEXT.CONFIRMATION_ARCHIVE_MODAL_DESCRIPTION,
    TEXT.CONFIRMATION_ARCHIVE_MODAL_DESCRIPTION_MULTIPLE,
  ],
  [RECEPTION_PROJECT]: [
    TEXT.CONFIRMATION_PROJECT_MODAL_DESCRIPTION,
    TEXT.CONFIRMATION_PROJECT_MODAL_DESCRIPTION_MULTIPLE,
  ],
} as const

function* uploadToReception({ payload }: ReturnType<typeof actions.uploadToReception>) {
  const { type, project } = payload
  const employeeId = yield* select(getEmployeeId)
  const files = payload.files ?? (yield* select(getFiles))
  let isComplete = false
  try {
    yield* call(() => requestIfNeeded('photos'))
    yield* call(savePhotos)
    // Copying has taken its time. The files were not meant for another company.
    if (employeeId !== (yield* select(getEmployeeId))) return
    const url = project ? `${getReceptionUrl(type)}/${project.id}` : getReceptionUrl(type)
    isComplete = (yield* call(sendKeptFiles, payload, url, files)).isComplete
  } catch (failure) {
    logger.log.error(failure)
  }
  // What is missing still waits, and shows itself with the camera.
  if (employeeId !== (yield* select(getEmployeeId))) return
  yield* put(
    isComplete
      ? actions.uploadToReceptionSucceeded(type, files.length)
      : actions.uploadToReceptionFailed(),
  )
  trackClick({ label: 'document_upload', action: isComplete ? 'success' : 'failed' })
}

function* handleReceptionUploadSucceeded({
  payload: { receptionType, fileCount },
}: ReturnType<typeof actions.uploadToReceptionSucceeded>) {
  // Something may have come meanwhile, which stands there now.
  if (isShown('ImageViewer') && !(yield* select(getFiles)).length) leaveCamera()

  const [one, several] = MESSAGES[receptionType]
  yield* put(
    toastActions.setToast({
      type: ToastType.Success,
      titleKey:
        fileCount > 1 ? TEXT.CONFIRMATION_MODAL_TITLE_MULTIPLE : TEXT.CONFIRMATION_MODAL_TITLE,
      messageKey: fileCount > 1 ? several : one,
      visibilityTime: 2000,
    }),
  )
}

function* handleReceptionUploadFailed() {
  yield* put(
    toastActions.setToast({
      type: ToastType.Error,
      titleKey: TEXT.ERROR_TITLE,
      messageKey: TEXT.ERROR_PICTURE_NOT_SENT,
    }),
  )
}

/** Not bound to a company: an upload that is on its way when the user leaves goes on. */
export function* receptionSagas() {
  yield* onEvery(actions.uploadToReception, uploadToReception)
  yield* onEvery(actions.uploadToReceptionSucceeded, handleReceptionUploadSucceeded)
  yield* onEvery(actions.uploadToReceptionFailed, handleReceptionUploadFailed)
}

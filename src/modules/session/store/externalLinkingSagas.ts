/*
 * Leads to the image viewer when a file from outside is waiting, either as the app comes to the
 * front or on checkExternalFile.
 */
import { select } from 'typed-redux-saga'
import { getIsExternal } from '@/modules/camera/store/imageReducer'
import { onLeading } from '@/store/watch'
import { getSessionToken } from './encryptedReducer'
import { navigateToImageViewer } from './routingSagas'
import { appEnteredForeground, checkExternalFile } from './sessionActions'
import { selectIsLocked } from './sessionSelectors'
import { checkSystemTheme } from './setupSagas'

/** Opens a shared file. While the app is locked it waits for the unlock. */
function* checkForExternalFile() {
  if (!(yield* select(getIsExternal)) || !(yield* select(getSessionToken))) return
  // Nothing is dropped while the app is locked, so a later check can still find the file.
  if (!(yield* select(selectIsLocked))) yield* navigateToImageViewer()
}

function* handleExternalCheck() {
  yield* checkSystemTheme()
  yield* checkForExternalFile()
}

export function* externalLinkingSagas() {
  yield* onLeading(appEnteredForeground, handleExternalCheck)
  yield* onLeading(checkExternalFile, checkForExternalFile)
}

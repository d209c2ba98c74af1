import { onEvery, onLeading } from '@/store/watch'
import {
  changeProfilePicture,
  deleteToken,
  getAccounts,
  getCredentialsForNewAccounts,
  refreshTokens,
  takeUpSignOn,
} from './accountSagas'
import { inSession } from './inSession'
import { endSessionOnce } from './logoutSagas'
import { finishAuthentication } from './routingSagas'
import * as actions from './sessionActions'

export function* sessionSagas() {
  yield* onEvery(actions.SIGNED_ON, takeUpSignOn)
  yield* onLeading(actions.START_LOGIN, getAccounts)
  yield* onEvery(actions.REFRESH_TOKENS, inSession(refreshTokens))
  yield* onEvery(actions.DO_DELETE_TOKEN, deleteToken)
  // Dropped while it runs, so that no account is stored twice.
  yield* onLeading(actions.START_CREDENTIAL_CREATION, inSession(getCredentialsForNewAccounts))
  yield* onLeading([actions.PREPARE_LOGOUT, actions.FORCED_LOGOUT], endSessionOnce)
  yield* onEvery(actions.CHANGE_PROFILE_PICTURE, changeProfilePicture)
  yield* onEvery(actions.REQUIRE_AUTHENTICATION_FINISH, inSession(finishAuthentication))
}

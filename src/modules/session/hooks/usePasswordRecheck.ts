import { useEffect } from 'react'
import { config } from '@/config'
import { prepareSignOn } from '@/platform/signOn'
import { dispatch, getState } from '@/store/handle'
import { PINCODE_ATTEMPTS, selectWrongPincodeCount } from '../store/loginSlice'
import { getEmail, getEmployeeId } from '../store/sessionSelectors'
import { sessionThunks } from '../store/sessionThunks'

function recheck(): Promise<boolean> {
  const state = getState()
  const request = {
    email: getEmail(state),
    employeeId: getEmployeeId(state) ?? 0,
    isFallbackLogin: selectWrongPincodeCount(state) >= PINCODE_ATTEMPTS,
  }
  return dispatch(sessionThunks.loginWithPasswordRecheck(request)).unwrap()
}

/** Gives a function that asks for the password, in place of the PIN code. True when it was the user. */
export function usePasswordRecheck() {
  useEffect(() => prepareSignOn(config.CONNECT_ISSUER), [])
  return recheck
}

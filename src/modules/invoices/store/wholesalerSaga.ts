import { call, put } from 'typed-redux-saga'
import { onLatest } from '@/store/watch'
import { readWholesalers } from './productRequests'
import { initializeWholesalerModule, WholesalerActions } from './wholesalerSlice'

function* readWholesalerList() {
  try {
    yield* put(WholesalerActions.setWholesalerList(yield* call(readWholesalers)))
    return true
  } catch {
    yield* put(WholesalerActions.setWholesalerList())
    return false
  }
}

export function* wholesalerSaga() {
  yield* onLatest(initializeWholesalerModule, readWholesalerList)
}

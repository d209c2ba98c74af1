import { call, put } from 'typed-redux-saga'
import { onLeading } from '@/store/watch'
import { readWholesalers } from './productRequests'
import { initializeWholesalerModule, WholesalerActions } from './wholesalerSlice'

function* readWholesalerList() {
  try {
    yield* put(WholesalerActions.setWholesalerList(yield* call(readWholesalers)))
  } catch {
    yield* put(WholesalerActions.setWholesalerList())
  }
}

export function* wholesalerSaga() {
  yield* onLeading(initializeWholesalerModule, readWholesalerList)
}

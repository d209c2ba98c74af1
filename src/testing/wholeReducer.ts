import type { Reducer } from '@reduxjs/toolkit'
import { getRootReducer, type RootState } from '@/store/rootReducer'
import { signedIn } from '@/store/signedIn'

/** The state of somebody who is signed in already. */
export function wholeReducer() {
  const reducer = getRootReducer()
  for (const slice of signedIn.slices) reducer.inject(slice as never)
  return reducer as unknown as Reducer<RootState>
}

import type { ActionReducerMapBuilder } from '@reduxjs/toolkit'
import type { thunkActions } from '@/store/thunkActions'
import type { MileageState } from './mileageSlice'

type Answered<Result, Argument> = {
  begin?: (trip: MileageState, argument: Argument) => void
  take: (trip: MileageState, result: Result, argument: Argument) => void
  /** There was no answer. */
  miss?: (trip: MileageState) => void
}

/** The trip that waits for an answer: the one in front, or one that was laid aside meanwhile. */
export function awaiting(
  front: MileageState,
  kind: string,
  // What comes without `meta` is for the trip in front.
  requestId = front.awaited[kind],
) {
  for (let trip: MileageState | undefined = front; trip; trip = trip.below)
    if (trip.awaited[kind] === requestId) return trip
}

/**
 * Asks for the trip in front, and takes the answer to its newest request of each kind. A trip without
 * anything to take goes on waiting: it is saved, and nothing can be done with it until its wizard closes.
 */
export function awaitAnswer<Result, Argument>(
  builder: ActionReducerMapBuilder<MileageState>,
  { pending, fulfilled, rejected }: ReturnType<typeof thunkActions<Result, Argument>>,
  kind: string | ((argument: Argument) => string),
  answered?: Answered<Result, Argument>,
) {
  const kindOf = (argument: Argument) => (typeof kind === 'string' ? kind : kind(argument))
  builder
    .addCase(pending, (state, { meta }) => {
      state.awaited[kindOf(meta?.arg)] = meta?.requestId
      answered?.begin?.(state, meta?.arg)
    })
    .addCase(fulfilled, (state, { meta, payload }) => {
      const name = kindOf(meta?.arg)
      const trip = awaiting(state, name, meta?.requestId)
      if (!trip || !answered) return
      delete trip.awaited[name]
      answered.take(trip, payload, meta?.arg)
    })
    .addCase(rejected, (state, { meta }) => {
      const name = kindOf(meta?.arg)
      const trip = awaiting(state, name, meta?.requestId)
      if (!trip) return
      delete trip.awaited[name]
      answered?.miss?.(trip)
    })
}

import type { ActionReducerMapBuilder } from '@reduxjs/toolkit'
import type { thunkActions } from '@/store/thunkActions'
import type { MileageState } from './mileageSlice'

type Answered<Result, Argument> = {
  begin?: (state: MileageState, argument: Argument) => void
  /** Changes the state, or gives another one. */
  take: (state: MileageState, result: Result, argument: Argument) => MileageState | void
  /** There was no answer. */
  miss?: (state: MileageState) => void
}

/** Takes the answer to the newest request of its kind, and none that was asked for before a reset. */
export function awaitAnswer<Result, Argument>(
  builder: ActionReducerMapBuilder<MileageState>,
  { pending, fulfilled, rejected }: ReturnType<typeof thunkActions<Result, Argument>>,
  kind: string | ((argument: Argument) => string),
  { begin, take, miss }: Answered<Result, Argument>,
) {
  const kindOf = (argument: Argument) => (typeof kind === 'string' ? kind : kind(argument))
  builder
    .addCase(pending, (state, { meta }) => {
      state.awaited[kindOf(meta.arg)] = meta.requestId
      begin?.(state, meta.arg)
    })
    .addCase(fulfilled, (state, { meta, payload }) => {
      const name = kindOf(meta.arg)
      if (state.awaited[name] !== meta.requestId) return
      const other = take(state, payload, meta.arg)
      if (other) return other
      delete state.awaited[name]
    })
    .addCase(rejected, (state, { meta }) => {
      const name = kindOf(meta.arg)
      if (state.awaited[name] !== meta.requestId) return
      delete state.awaited[name]
      miss?.(state)
    })
}

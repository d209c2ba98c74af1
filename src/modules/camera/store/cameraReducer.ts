import { createReducer } from '@reduxjs/toolkit'
import { defineAction } from '@/store/defineAction'
import type { Restored } from '@/store/restored'
import type { RootState } from '@/store/rootReducer'

type CameraState = {
  /** The camera collects several photos before it moves on. */
  isMultipleMode: boolean
}

export const CHANGE_CAMERA_MODE = 'CAMERA:CHANGE_CAMERA_MODE'

export const changeCameraMode = defineAction(CHANGE_CAMERA_MODE, (change: boolean) => ({
  payload: { change },
}))

const initialState: CameraState = { isMultipleMode: false }

const cameraReducer = createReducer<Restored<CameraState>>(initialState, builder =>
  builder.addCase(CHANGE_CAMERA_MODE, (state, { payload }: ReturnType<typeof changeCameraMode>) => {
    state.isMultipleMode = payload.change
  }),
)

export default cameraReducer

export const selectIsMultipleMode = ({ camera }: RootState) => camera.isMultipleMode ?? false

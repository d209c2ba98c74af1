import { createReducer } from '@reduxjs/toolkit'

export type CameraState = {
  /** The camera collects several photos before it moves on. */
  isMultipleMode: boolean
}

export const CHANGE_CAMERA_MODE = 'CAMERA:CHANGE_CAMERA_MODE'

export const changeCameraMode = (change: boolean) =>
  ({ type: CHANGE_CAMERA_MODE, payload: { change } }) as const

const initialState: CameraState = { isMultipleMode: false }

const cameraReducer = createReducer(initialState, builder =>
  builder.addCase(CHANGE_CAMERA_MODE, (state, { payload }: ReturnType<typeof changeCameraMode>) => {
    state.isMultipleMode = payload.change
  }),
)

export default cameraReducer

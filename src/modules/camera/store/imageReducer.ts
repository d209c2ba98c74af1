import { createReducer } from '@reduxjs/toolkit'
import { isCompanyReset } from '@/store/companyReset'
import { defineAction } from '@/store/defineAction'
import type { RootState } from '@/store/rootReducer'

/** One captured or picked file. */
export type PickedFile = {
  /** Where the local file lies, as a URI. */
  path: string
  /** "application/pdf" makes it a document; anything else counts as an image. */
  mimeType: string
  /** Without its extension. */
  name: string
  isCropped?: boolean
  /** The user chose it from the phone, or another app shared it: no photo of the app's own camera. */
  source?: 'picked' | 'shared'
}

export const isPdf = ({ mimeType }: PickedFile) => mimeType === 'application/pdf'

export type ImageData = { files: PickedFile[]; isFromCamera?: boolean; isExternal?: boolean }

type ImageState = {
  /** The files came from outside the app. */
  isExternal: boolean
  isFromCamera: boolean
  /** Waiting to be sent, in the order they were captured. */
  files: PickedFile[]
  /** A profile picture is on its way. */
  isUploading: boolean
  /** Reports made for these files. Should an upload fail, the next try goes on with them. */
  newReports?: NewReports
}

export type NewReports = { expense?: number; travel?: number }

export const SAVE_IMAGE_DATA = 'IMAGE_VIEWER:SAVE_IMAGE_DATA'
export const CLEAR_IMAGE_TEMP = 'IMAGE_VIEWER:CLEAR_IMAGE_TEMP'

export const saveImageData = defineAction(SAVE_IMAGE_DATA, (data: ImageData) => ({ payload: data }))
export const clearImageTemp = defineAction(CLEAR_IMAGE_TEMP)
/** These are where they belong, or not wanted any more. What has come since stays. */
export const dropFiles = defineAction('IMAGE_VIEWER:DROP_FILES', (files: PickedFile[]) => ({
  payload: files.map(({ path }) => path),
}))
export const setNewReports = defineAction(
  'IMAGE_VIEWER:SET_NEW_REPORTS',
  (newReports: NewReports) => ({ payload: newReports }),
)

const initialState: ImageState = {
  isExternal: false,
  isFromCamera: false,
  files: [],
  isUploading: false,
}

const imageReducer = createReducer(initialState, builder =>
  builder
    .addCase(SAVE_IMAGE_DATA, (state, { payload }: ReturnType<typeof saveImageData>) => {
      state.files = payload.files
      state.isFromCamera = payload.isFromCamera ?? false
      state.isExternal = payload.isExternal ?? false
    })
    .addCase(CLEAR_IMAGE_TEMP, () => initialState)
    .addCase(dropFiles.type, (state, { payload }: ReturnType<typeof dropFiles>) => {
      const files = state.files.filter(({ path }) => !payload.includes(path))
      return files.length
        ? { ...state, files }
        : { ...initialState, isUploading: state.isUploading }
    })
    .addCase(setNewReports.type, (state, { payload }: ReturnType<typeof setNewReports>) => {
      state.newReports = payload
    })
    .addCase('LOGOUT', () => initialState)
    .addCase('SESSION:CHANGE_PROFILE_PICTURE', state => {
      state.isUploading = true
    })
    .addCase('SESSION:CHANGE_PROFILE_PICTURE_DONE', state => {
      state.isUploading = false
    })
    .addMatcher(isCompanyReset, state => {
      delete state.newReports
    }),
)

export default imageReducer

export const getFiles = (state: RootState) => state.image.files
export const getIsExternal = (state: RootState) => state.image.isExternal
export const getIsFromCamera = (state: RootState) => state.image.isFromCamera
export const getIsUploadingFile = (state: RootState) => state.image.isUploading

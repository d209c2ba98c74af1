import type { Notes } from '@/api/createOnce'
import { dispatch } from '@/store/handle'
import { noteSending, type PickedFile } from './imageReducer'

/** Kept with the files themselves, so that the next start can tell whether they have arrived. */
export const sendingNotes = (files: PickedFile[]): Notes => ({
  read: key => files.find(({ sending }) => sending?.key === key)?.sending?.formerIds,
  write: (key, formerIds) => dispatch(noteSending(files, formerIds && { key, formerIds })),
})

import { useEffect } from 'react'
import { getFiles, getSeries } from '@/modules/camera/store/imageReducer'
import { forgetCopies } from '@/platform/copies'
import { removeFile, removeLeftFiles } from '@/platform/files'
import { afterFirstScreen } from '@/platform/firstScreen'
import { getState } from '@/store/handle'
import { useAppSelector } from '@/store/hooks'

/**
 * Sees that no copy of a document stays on the phone: not one that was looked at when the app ended, nor
 * one in the system's sheet, which lies above the lock, and none at all once its reader has logged out.
 */
export function useForgottenCopies(isLocked: boolean, isSignedIn: boolean) {
  useEffect(() => void afterFirstScreen().then(() => forgetCopies('viewed')), [])
  useEffect(() => {
    if (isLocked) void afterFirstScreen().then(() => forgetCopies('shared'))
  }, [isLocked])
  useEffect(() => {
    if (!isSignedIn) void afterFirstScreen().then(() => forgetCopies('kept'))
  }, [isSignedIn])
}

const waitingPaths = () =>
  [...getFiles(getState()), ...getSeries(getState())].map(({ path }) => path)

/** Receipts leave the phone, too, once they are sent or thrown away, and those that an ended app was working on. */
export function useForgottenReceipts() {
  useEffect(() => void afterFirstScreen().then(() => removeLeftFiles(waitingPaths())), [])
  const files = useAppSelector(getFiles)
  const series = useAppSelector(getSeries)
  useEffect(
    () => () => {
      const waiting = waitingPaths()
      for (const { path } of [...files, ...series]) if (!waiting.includes(path)) removeFile(path)
    },
    [files, series],
  )
}

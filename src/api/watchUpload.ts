import { LONGEST_WAIT } from '@/platform/longestWait'

/** Files may take as long as they need, but an upload on which nothing moves any more counts as lost. */
export function watchUpload() {
  const standstill = new AbortController()
  let timer: ReturnType<typeof setTimeout> | undefined
  const end = () => clearTimeout(timer)
  const onUploadProgress = () => {
    end()
    timer = setTimeout(() => standstill.abort(), LONGEST_WAIT)
  }
  onUploadProgress()
  return { settings: { signal: standstill.signal, onUploadProgress }, end }
}

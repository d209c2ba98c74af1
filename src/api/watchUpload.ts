import { LONGEST_WAIT } from '@/platform/longestWait'

/** Those under way. A phone sends a few files at a time, and the others wait for their turn. */
const uploads = new Set<AbortController>()
let timer: ReturnType<typeof setTimeout> | undefined

const giveUp = () => uploads.forEach(upload => upload.abort())

function wait() {
  clearTimeout(timer)
  timer = uploads.size ? setTimeout(giveUp, LONGEST_WAIT) : undefined
}

/** Files may take as long as they need, but uploads on which nothing moves any more count as lost. */
export function watchUpload() {
  const upload = new AbortController()
  uploads.add(upload)
  wait()
  const end = () => {
    uploads.delete(upload)
    wait()
  }
  return { settings: { signal: upload.signal, onUploadProgress: wait }, end }
}

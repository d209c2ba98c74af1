import { type TouchEvent, type TouchList, useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import { fetchFile } from './fetchFile.web'
import type { PdfPagesProps } from './PdfPages'
import { fetchPdfReader } from './pdfReader.web'
import { urgently } from './urgent'

const LARGEST_ZOOM = 5
const DOUBLE_TAP_ZOOM = 2.5
/** Pages are drawn finer than they are shown, so that they stay sharp when enlarged. */
const SPARE_RESOLUTION = 2

async function readDocument(uri: string, request: Parameters<typeof fetchFile>[1]) {
  const parts = Promise.all([fetchPdfReader(), fetchFile(uri, request)])
  const [pdfjs, data] = await urgently(parts)
  return pdfjs.getDocument({ data, verbosity: pdfjs.VerbosityLevel.ERRORS }).promise
}

function distance(touches: TouchList) {
  const [first, second] = Array.from(touches)
  if (!first || !second) return 1
  return Math.hypot(first.clientX - second.clientX, first.clientY - second.clientY)
}

export function PdfPages({
  uri,
  headers,
  firstPageOnly = false,
  isKept,
  fit = 'width',
  style,
  onLoad,
  onError,
}: PdfPagesProps) {
  const pages = useRef<HTMLDivElement>(null)
  const [zoom, setZoom] = useState(1)
  const pinch = useRef({ distance: 1, zoom: 1 })

  const loaded = useEffectEvent((count: number) => onLoad?.(count))
  const failed = useEffectEvent((failure: unknown) => onError?.(failure))
  const read = useEffectEvent((signal: AbortSignal) =>
    readDocument(uri, { headers, signal, isKept }),
  )

  useEffect(() => {
    const box = pages.current
    if (!box) return
    const stop = new AbortController()
    const draw = async () => {
      const pdf = await read(stop.signal)
      stop.signal.addEventListener('abort', () => void pdf.loadingTask.destroy())
      const count = firstPageOnly ? 1 : pdf.numPages
      for (let number = 1; number <= count && !stop.signal.aborted; number++) {
        const page = await pdf.getPage(number)
        const { width, height } = page.getViewport({ scale: 1 })
        const room = box.parentElement ?? box
        const scale =
          fit === 'width'
            ? room.clientWidth / width
            : Math.min(room.clientWidth / width, room.clientHeight / height)
        const viewport = page.getViewport({ scale: scale * devicePixelRatio * SPARE_RESOLUTION })
        const canvas = document.createElement('canvas')
        canvas.width = viewport.width
        canvas.height = viewport.height
        canvas.style.cssText = `display: block; margin: 0 auto 8px; width: ${(100 * scale * width) / room.clientWidth}%`
        canvas.setAttribute('role', 'img')
        canvas.setAttribute('aria-label', `${number} / ${pdf.numPages}`)
        if (stop.signal.aborted) return
        box.append(canvas)
        await page.render({ canvas, viewport }).promise
        if (number === 1) loaded(pdf.numPages)
      }
    }
    draw().catch((failure: unknown) => {
      if (!stop.signal.aborted) failed(failure)
    })
    return () => {
      stop.abort()
      box.replaceChildren()
    }
  }, [uri, firstPageOnly, fit])

  // The browser scrolls by itself; only enlarging has to be done here.
  const gestures = firstPageOnly
    ? {}
    : {
        onDoubleClick: () => setZoom(current => (current > 1 ? 1 : DOUBLE_TAP_ZOOM)),
        onTouchStart: ({ touches }: TouchEvent) => {
          if (touches.length === 2) pinch.current = { distance: distance(touches), zoom }
        },
        onTouchMove: ({ touches }: TouchEvent) => {
          if (touches.length !== 2) return
          const wished = (pinch.current.zoom * distance(touches)) / pinch.current.distance
          setZoom(Math.min(LARGEST_ZOOM, Math.max(1, wished)))
        },
      }
  return (
    <div
      {...gestures}
      // Arrow keys scroll what has the focus.
      tabIndex={firstPageOnly ? undefined : 0}
      role={firstPageOnly ? undefined : 'document'}
      aria-label={firstPageOnly ? undefined : 'PDF'}
      style={{
        ...(StyleSheet.flatten(style) as object),
        ...frame,
        overflow: firstPageOnly ? 'hidden' : 'auto',
      }}
    >
      <div ref={pages} style={{ width: `${zoom * 100}%` }} />
    </div>
  )
}

const frame = { minHeight: 0, touchAction: 'pan-x pan-y' } as const

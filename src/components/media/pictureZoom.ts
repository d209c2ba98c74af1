export type Point = { x: number; y: number }
export type Size = { width: number; height: number }

export type PictureZoom = {
  zoom: number
  /** Where the picture is being moved to, from its resting place. */
  offset: Point
  /** The offset at the end of the last gesture. */
  start: Point
  /** Between the two fingers of a pinch at its last step; nothing while there is none. */
  fingersApart?: number
}

export const atRest: PictureZoom = { zoom: 1, offset: { x: 0, y: 0 }, start: { x: 0, y: 0 } }

/** So many points more between the fingers enlarge the picture by once its size. */
const POINTS_PER_ZOOM = 100

/** Keeps an edge of the picture from coming into its box. */
function clamp(value: number, length: number, scaledLength: number) {
  const overhang = (scaledLength - length) / 2
  return Math.min(Math.max(value, -overhang), overhang)
}

function moveTo(point: Point, box: Size, zoom: number): Point {
  return {
    x: clamp(point.x, box.width, box.width * zoom),
    y: clamp(point.y, box.height, box.height * zoom),
  }
}

type Step = {
  /** The fingers' places in the box. */
  fingers: readonly Point[]
  /** How far the gesture has moved since it began. */
  moved: Point
  box: Size
  minZoom: number
  maxZoom: number
}

/** The picture after the fingers have moved: two of them enlarge it, any other number moves it. */
export function moveFingers(picture: PictureZoom, step: Step): PictureZoom {
  const { fingers, moved, box, minZoom, maxZoom } = step
  const { zoom, offset, start, fingersApart } = picture
  const [first, second] = fingers

  if (!first || !second || fingers.length > 2) {
    const wished = { x: moved.x + start.x, y: moved.y + start.y }
    return { ...picture, offset: moveTo(wished, box, zoom) }
  }

  const apart = Math.round(Math.hypot(first.x - second.x, first.y - second.y) * 10) / 10
  if (fingersApart === undefined) return { ...picture, fingersApart: apart }

  const change = (apart - fingersApart) / POINTS_PER_ZOOM
  const nextZoom = Math.min(Math.max(zoom + change, minZoom), maxZoom)
  // What lies between the fingers stays there.
  const wished = {
    x: offset.x - (((first.x + second.x) / 2 - box.width / 2) * change) / nextZoom,
    y: offset.y - (((first.y + second.y) / 2 - box.height / 2) * change) / nextZoom,
  }
  return { start, zoom: nextZoom, offset: moveTo(wished, box, zoom), fingersApart: apart }
}

/** The picture stays as the last finger leaves it. */
export const liftFingers = ({ zoom, offset }: PictureZoom): PictureZoom => ({
  zoom,
  offset,
  start: offset,
})

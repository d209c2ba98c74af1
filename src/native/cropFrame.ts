export type Size = { width: number; height: number }

/** A part of a picture, in the picture's own pixels. */
export type CropFrame = Size & { x: number; y: number }

/** What a drag takes along: one of the corners, or all of the frame. */
export type Grip = 'whole' | 'topLeft' | 'topRight' | 'bottomLeft' | 'bottomRight'

const clamp = (value: number, least: number, most: number) =>
  Math.min(Math.max(value, least), Math.max(least, most))

/** The frame that is offered first: the whole picture, or the largest square in its middle. */
export function firstFrame({ width, height }: Size, isSquare: boolean): CropFrame {
  if (!isSquare) return { x: 0, y: 0, width, height }
  const side = Math.min(width, height)
  return { x: (width - side) / 2, y: (height - side) / 2, width: side, height: side }
}

type Drag = { grip: Grip; dx: number; dy: number; isSquare: boolean; least: number }

/**
 * The frame after a drag of one of its grips. It stays within the picture and never gets smaller
 * than `least`; the corner across stays where it is.
 */
export function dragFrame(frame: CropFrame, picture: Size, drag: Drag): CropFrame {
  const { x, y, width, height } = frame
  const { grip, dx, dy, isSquare, least } = drag
  if (grip === 'whole') {
    return {
      ...frame,
      x: clamp(x + dx, 0, picture.width - width),
      y: clamp(y + dy, 0, picture.height - height),
    }
  }
  const isLeft = grip.endsWith('Left')
  const isTop = grip.startsWith('top')
  const mostWidth = isLeft ? x + width : picture.width - x
  const mostHeight = isTop ? y + height : picture.height - y

  let nextWidth = clamp(width + (isLeft ? -dx : dx), least, mostWidth)
  let nextHeight = clamp(height + (isTop ? -dy : dy), least, mostHeight)
  if (isSquare) {
    const side = clamp(Math.max(nextWidth, nextHeight), least, Math.min(mostWidth, mostHeight))
    nextWidth = side
    nextHeight = side
  }
  return {
    x: isLeft ? x + width - nextWidth : x,
    y: isTop ? y + height - nextHeight : y,
    width: nextWidth,
    height: nextHeight,
  }
}

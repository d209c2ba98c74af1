import { deflateSync, inflateSync } from 'node:zlib'

/** A picture as a PDF holds it: its size, and how its bytes are to be read. */
export interface PdfPicture {
  width: number
  height: number
  entries: string
  data: Buffer
}

const colours = (channels: number) =>
  `/ColorSpace /Device${channels === 1 ? 'Gray' : 'RGB'} /BitsPerComponent 8`

/** JPEG files go into a PDF as they are. */
function readJpeg(bytes: Buffer): PdfPicture | undefined {
  let place = 2
  while (place + 9 < bytes.length && bytes[place] === 0xff) {
    const marker = bytes[place + 1] ?? 0
    // The frame's head, of which there are several kinds; C4, C8 and CC are something else.
    if (marker >= 0xc0 && marker <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(marker)) {
      return {
        height: bytes.readUInt16BE(place + 5),
        width: bytes.readUInt16BE(place + 7),
        entries: `${colours(bytes[place + 9] ?? 3)} /Filter /DCTDecode`,
        data: bytes,
      }
    }
    place += 2 + bytes.readUInt16BE(place + 2)
  }
  return undefined
}

/** What a byte of a PNG's row was told as a difference from. */
function predicted(filter: number, left: number, above: number, corner: number) {
  if (filter === 1) return left
  if (filter === 2) return above
  if (filter === 3) return (left + above) >> 1
  if (filter !== 4) return 0
  // The neighbour that is nearest to left + above - corner.
  const toLeft = Math.abs(above - corner)
  const toAbove = Math.abs(left - corner)
  const toCorner = Math.abs(left + above - 2 * corner)
  if (toLeft <= toAbove && toLeft <= toCorner) return left
  return toAbove <= toCorner ? above : corner
}

/** Unpacks rows whose last channel says how opaque a dot is, and lays them on white paper. */
function onPaper(packed: Buffer, width: number, height: number, channels: number) {
  const length = width * channels
  const rows = inflateSync(packed)
  if (rows.length < height * (length + 1)) return undefined
  const drawn = Buffer.alloc(width * height * (channels - 1))
  let end = 0
  let above = Buffer.alloc(length)
  for (let y = 0; y < height; y++) {
    const start = y * (length + 1)
    const filter = rows[start] ?? 0
    const row = rows.subarray(start + 1, start + 1 + length)
    for (let x = 0; x < length; x++) {
      const known = predicted(
        filter,
        row[x - channels] ?? 0,
        above[x] ?? 0,
        above[x - channels] ?? 0,
      )
      row[x] = (row[x] ?? 0) + known
    }
    for (let dot = 0; dot < length; dot += channels) {
      const opacity = (row[dot + channels - 1] ?? 0) / 255
      for (let x = dot; x < dot + channels - 1; x++) {
        drawn[end++] = Math.round(255 + ((row[x] ?? 0) - 255) * opacity)
      }
    }
    above = row
  }
  return drawn
}

/** How many channels the kinds of PNG have: grey, colours, and both with opacity. */
const CHANNELS: Record<number, number> = { 0: 1, 2: 3, 4: 2, 6: 4 }

function readPng(bytes: Buffer): PdfPicture | undefined {
  const width = bytes.readUInt32BE(16)
  const height = bytes.readUInt32BE(20)
  const [depth, kind = 0, , , interlaced] = bytes.subarray(24, 29)
  const channels = CHANNELS[kind]
  if (depth !== 8 || interlaced || !channels) return undefined
  const parts: Buffer[] = []
  for (let place = 8; place + 12 <= bytes.length;) {
    const length = bytes.readUInt32BE(place)
    const data = bytes.subarray(place + 8, place + 8 + length)
    if (bytes.toString('latin1', place + 4, place + 8) === 'IDAT') parts.push(data)
    place += length + 12
  }
  const packed = Buffer.concat(parts)
  if (channels % 2 === 0) {
    const drawn = onPaper(packed, width, height, channels)
    const entries = `${colours(channels - 1)} /Filter /FlateDecode`
    return drawn && { width, height, entries, data: deflateSync(drawn) }
  }
  // The packed rows of an opaque PNG are those of a PDF, too.
  const rows = `/DecodeParms << /Predictor 15 /Colors ${channels} /Columns ${width} >>`
  const entries = `${colours(channels)} /Filter /FlateDecode ${rows}`
  return { width, height, entries, data: packed }
}

/** None for what is no picture, or of a kind that is seldom met. */
export function readPicture(bytes: Buffer): PdfPicture | undefined {
  try {
    if (bytes.toString('latin1', 1, 4) === 'PNG') return readPng(bytes)
    return bytes[0] === 0xff && bytes[1] === 0xd8 ? readJpeg(bytes) : undefined
  } catch {
    // It breaks off, or says of itself what isn't so.
    return undefined
  }
}

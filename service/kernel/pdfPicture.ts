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

/** The packed rows of a PNG are those of a PDF, too, unless it is transparent or interlaced. */
function readPng(bytes: Buffer): PdfPicture | undefined {
  const width = bytes.readUInt32BE(16)
  const height = bytes.readUInt32BE(20)
  const [depth, kind, , , interlaced] = bytes.subarray(24, 29)
  if (depth !== 8 || interlaced || (kind !== 0 && kind !== 2)) return undefined
  const parts: Buffer[] = []
  for (let place = 8; place + 12 <= bytes.length;) {
    const length = bytes.readUInt32BE(place)
    const data = bytes.subarray(place + 8, place + 8 + length)
    if (bytes.toString('latin1', place + 4, place + 8) === 'IDAT') parts.push(data)
    place += length + 12
  }
  const channels = kind === 2 ? 3 : 1
  const rows = `/DecodeParms << /Predictor 15 /Colors ${channels} /Columns ${width} >>`
  return {
    width,
    height,
    entries: `${colours(channels)} /Filter /FlateDecode ${rows}`,
    data: Buffer.concat(parts),
  }
}

/** None for what is no picture, or of a kind that would have to be unpacked first. */
export function readPicture(bytes: Buffer): PdfPicture | undefined {
  if (bytes.length > 28 && bytes.toString('latin1', 1, 4) === 'PNG') return readPng(bytes)
  return bytes[0] === 0xff && bytes[1] === 0xd8 ? readJpeg(bytes) : undefined
}

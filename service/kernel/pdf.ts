import { readPicture } from './pdfPicture.ts'
import type { PdfPicture } from './pdfPicture.ts'

// PDF files written by hand: pages of A4 with a heading, lines of text and amounts, and a picture.

export interface Page {
  heading: string
  /** A text, or a text with an amount at the right edge. */
  lines: (string | [text: string, amount: string | number])[]
  /** A PNG or JPEG file that fills the rest of the page. */
  picture?: Buffer
}

const WIDTH = 595
const HEIGHT = 842
const MARGIN = 56
const LINE = 22

/** What stands outside Latin-1 but in the encoding of the file. */
const WINDOWS: Record<string, number> = { '€': 0x80, '–': 0x96, '—': 0x97, '’': 0x92, '−': 0x96 }

const escape = (text: string) =>
  Array.from(text)
    .map(letter => {
      const code = WINDOWS[letter] ?? letter.charCodeAt(0)
      if (code > 255) return '?'
      return code > 126 || '()\\'.includes(letter)
        ? `\\${code.toString(8).padStart(3, '0')}`
        : letter
    })
    .join('')

const write = (text: string, x: number, y: number, size: number, font = 'F1') =>
  `BT /${font} ${size} Tf ${x.toFixed(1)} ${y} Td (${escape(text)}) Tj ET`

const amountText = (amount: string | number) =>
  typeof amount === 'string'
    ? amount
    : amount
        .toFixed(2)
        .replace('.', ',')
        .replace(/\B(?=(\d{3})+,)/g, ' ')

/** In Helvetica every digit is 0.556 wide and the marks between them half of that. */
const widthOf = (amount: string, size: number) =>
  Array.from(amount).reduce(
    (sum, letter) => sum + (/[\d A-Za-z]/.test(letter) ? 0.556 : 0.278),
    0,
  ) * size

const TOP = HEIGHT - 136

function drawPicture({ width, height }: PdfPicture, lineCount: number) {
  const room = TOP - lineCount * LINE - MARGIN
  const scale = Math.min((WIDTH - 2 * MARGIN) / width, room / height)
  const bottom = MARGIN + room - height * scale
  const place = [width * scale, 0, 0, height * scale, MARGIN, bottom]
  return `q ${place.map(value => value.toFixed(1)).join(' ')} cm /Picture Do Q`
}

function drawPage({ heading, lines }: Page, picture?: PdfPicture) {
  const drawn = [write(heading, MARGIN, HEIGHT - 90, 22, 'F2')]
  for (const [index, line] of lines.entries()) {
    const y = TOP - index * LINE
    const [text, amount] = typeof line === 'string' ? [line] : line
    drawn.push(write(text, MARGIN, y, 12))
    if (amount === undefined) continue
    const sum = amountText(amount)
    drawn.push(write(sum, WIDTH - MARGIN - widthOf(sum, 12), y, 12))
  }
  if (picture) drawn.push(drawPicture(picture, lines.length))
  return drawn.join('\n')
}

export function pdf(...pages: Page[]) {
  const objects: string[] = []
  /** Keeps an object and gives its reference. */
  const add = (object: string) => `${objects.push(object)} 0 R`
  const addStream = (entries: string, data: string) =>
    add(`<< ${entries} /Length ${data.length} >>\nstream\n${data}\nendstream`)
  const addFont = (name: string) =>
    add(`<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`)
  const addPicture = ({ width, height, entries, data }: PdfPicture) =>
    addStream(
      `/Type /XObject /Subtype /Image /Width ${width} /Height ${height} ${entries}`,
      data.toString('latin1'),
    )

  const catalogue = add('<< /Type /Catalog /Pages 2 0 R >>')
  // The list of pages has to know them: its place is kept until they stand.
  const list = add('')
  const fonts = `/Font << /F1 ${addFont('Helvetica')} /F2 ${addFont('Helvetica-Bold')} >>`
  const kids = pages.map(page => {
    const picture = page.picture && readPicture(page.picture)
    const pictures = picture ? `/XObject << /Picture ${addPicture(picture)} >>` : ''
    const contents = addStream('', drawPage(page, picture))
    return add(
      `<< /Type /Page /Parent ${list} /MediaBox [0 0 ${WIDTH} ${HEIGHT}] ` +
        `/Resources << ${fonts} ${pictures} >> /Contents ${contents} >>`,
    )
  })
  objects[1] = `<< /Type /Pages /Count ${kids.length} /Kids [${kids.join(' ')}] >>`

  let file = '%PDF-1.4\n'
  const places = objects.map((object, index) => {
    const place = file.length
    file += `${index + 1} 0 obj\n${object}\nendobj\n`
    return `${String(place).padStart(10, '0')} 00000 n \n`
  })
  const table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`
  const trailer = `trailer\n<< /Size ${objects.length + 1} /Root ${catalogue} >>\n`
  return Buffer.from(`${file}${table}${trailer}startxref\n${file.length}\n%%EOF\n`, 'latin1')
}

// PDF files written by hand: pages of A4 with a heading and lines of text and amounts.

export interface Page {
  heading: string
  /** A text, or a text with an amount at the right edge. */
  lines: (string | [text: string, amount: string | number])[]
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

function drawPage({ heading, lines }: Page) {
  const drawn = [write(heading, MARGIN, HEIGHT - 90, 22, 'F2')]
  for (const [index, line] of lines.entries()) {
    const y = HEIGHT - 136 - index * LINE
    const [text, amount] = typeof line === 'string' ? [line] : line
    drawn.push(write(text, MARGIN, y, 12))
    if (amount === undefined) continue
    const sum = amountText(amount)
    drawn.push(write(sum, WIDTH - MARGIN - widthOf(sum, 12), y, 12))
  }
  return drawn.join('\n')
}

export function pdf(...pages: Page[]) {
  const font = (name: string) =>
    `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`
  // Objects 1 to 4 are the catalogue, the list of pages and two fonts; then two for each page.
  const kids = pages.map((_, index) => `${5 + 2 * index} 0 R`).join(' ')
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Count ${pages.length} /Kids [${kids}] >>`,
    font('Helvetica'),
    font('Helvetica-Bold'),
    ...pages.flatMap((page, index) => {
      const drawn = drawPage(page)
      return [
        `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${WIDTH} ${HEIGHT}] ` +
          `/Resources << /Font << /F1 3 0 R /F2 4 0 R >> >> /Contents ${6 + 2 * index} 0 R >>`,
        `<< /Length ${drawn.length} >>\nstream\n${drawn}\nendstream`,
      ]
    }),
  ]
  let file = '%PDF-1.4\n'
  const places = objects.map((object, index) => {
    const place = file.length
    file += `${index + 1} 0 obj\n${object}\nendobj\n`
    return `${String(place).padStart(10, '0')} 00000 n \n`
  })
  const table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`
  const trailer = `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\n`
  return Buffer.from(`${file}${table}${trailer}startxref\n${file.length}\n%%EOF\n`, 'latin1')
}

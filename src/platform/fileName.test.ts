import { safeFileName } from './fileName'

test.each([
  ['Faktura 12 – Ærlig & Sønn.pdf', 'Faktura 12 – Ærlig & Sønn.pdf'],
  ['../../etc/passwd', '-..-etc-passwd'],
  ['A/S Kontor\\2027: "juni"?.pdf', 'A-S Kontor-2027- -juni--.pdf'],
  ['Faktura #12, 25 %.pdf', 'Faktura -12, 25 -.pdf'],
  ['..', 'Ledgora'],
])('%s is saved as %s', (name, saved) => {
  expect(safeFileName(name)).toBe(saved)
})

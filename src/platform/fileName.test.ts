import { safeFileName } from './fileName'

test.each([
  ['Faktura 12 – Ærlig & Sønn.pdf', 'Faktura 12 – Ærlig & Sønn.pdf'],
  ['../../etc/passwd', '-..-etc-passwd'],
  ['A/S Kontor\\2027: "juni"?.pdf', 'A-S Kontor-2027- -juni--.pdf'],
  ['..', 'Ledgora'],
])('%s is saved as %s', (name, saved) => {
  expect(safeFileName(name)).toBe(saved)
})

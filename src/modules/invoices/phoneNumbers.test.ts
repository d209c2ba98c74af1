import { formatPhoneNumber, getPhoneNumberUri } from './phoneNumbers'

test.each([
  ['+47 12345678', '+47 12 34 56 78 ', 'tel:+4712345678'],
  ['123', '12 3 ', 'tel:123'],
  ['', '', 'tel:'],
])('%p is written in pairs', (text, written, address) => {
  expect([formatPhoneNumber(text), getPhoneNumberUri(text)]).toEqual([written, address])
})

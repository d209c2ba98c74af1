import { TEXT } from '../i18n/texts'
import { isValidEmail, isValidNumber, isValidPhoneNumber, isValidText } from './validators'

const { INPUT_EXCEEDS_MAX_CHARACTERS, INPUT_EXCEEDS_MAX_DIGITS, INVALID_NUMBER } = TEXT

test.each([
  ['1,5', undefined, undefined],
  ['-1.5', undefined, undefined],
  ['7,', undefined, undefined],
  ['1 000', undefined, INVALID_NUMBER],
  ['1.000,5', undefined, INVALID_NUMBER],
  ['12a', undefined, INVALID_NUMBER],
  [',', undefined, INVALID_NUMBER],
  ['', undefined, INVALID_NUMBER],
  ['12345', 4, INPUT_EXCEEDS_MAX_DIGITS],
  ['12345', 0, undefined],
])('as a number of at most %2$p, %1$p gives %3$p', (text, maxLength, message) => {
  expect(isValidNumber(text, maxLength)).toEqual({
    isValid: !message,
    ...(message && { validationMessage: message }),
  })
})

test('a text of no length at all is only the empty one', () => {
  expect(isValidText('', 0).isValid).toBe(true)
  expect(isValidText('a', 0).validationMessage).toBe(INPUT_EXCEEDS_MAX_CHARACTERS)
  expect(isValidText('abc', 3).isValid).toBe(true)
  expect(isValidText('abc').isValid).toBe(true)
})

test('takes addresses and mobile numbers as people write them', () => {
  for (const text of ['41234567', '412 34 567', '+47 912 34 567', '+46701234567']) {
    expect([text, isValidPhoneNumber(text).isValid]).toEqual([text, true])
  }
  for (const text of ['123', '4123456a', '']) expect(isValidPhoneNumber(text).isValid).toBe(false)
  expect(isValidEmail('kari.nordmann+faktura@eksempel.no').isValid).toBe(true)
  for (const text of ['kari', 'kari@eksempel', '@eksempel.no', 'a b@c.no', '']) {
    expect(isValidEmail(text).isValid).toBe(false)
  }
})

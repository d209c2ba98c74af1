import {
  convertStringToNumber,
  extractNumberFromString,
  filterTypedNumber,
  formatNumber,
  numberAsLocalizedString,
  roundAmount,
  withPlainDigits,
} from './numbers'

test.each([
  ['1 234 567,89', 1234567.89],
  ['1\u00A0234,5', 1234.5],
  ['12.5', 12.5],
  ['12,', 12],
  ['1.234,50', 0],
  ['-', 0],
  ['abc', 0],
  ['', 0],
  [undefined, 0],
  [7.25, 7.25],
])('reads %p as %p', (typed, expected) => {
  expect(convertStringToNumber(typed)).toBe(expected)
})

test.each([
  ['\u0667\u066B\u0665', '7,5'],
  ['\u06F1\u06F9', '19'],
  ['\u096D', '7'],
  ['-12.5 a', '-12.5 a'],
  // As an iPhone copies a number from its contacts.
  ['\u202D+47\u00A0912\u00A034\u00A0567\u202C', '+47 912 34 567'],
])('a number pad that types %p means %p', (typed, expected) => {
  expect(withPlainDigits(typed)).toBe(expected)
})

test.each([
  ['1.2.3', '1.23'],
  ['1.234,5', '1.2345'],
  ['a1b2', '12'],
  ['5-', '5'],
  ['-', '-'],
  ['-,', '0'],
  [',', '0'],
  ['12,', '12,'],
  ['\u0667\u066B\u0665', '7,5'],
  ['', ''],
])('lets %p through as %p', (typed, expected) => {
  expect(extractNumberFromString(typed)).toBe(expected)
})

test.each([',5', '.5', '7,5', '-5', '\u066B\u0665'])('a field takes %p sign by sign', typed => {
  let text = ''
  for (const sign of typed) text = filterTypedNumber(text + sign)
  expect(convertStringToNumber(text)).toBe(convertStringToNumber(withPlainDigits(typed)))
})

test.each([
  [1234567.891, undefined, undefined, '1 234 567,89'],
  ['12.5', undefined, undefined, '12,50'],
  ['12,5', undefined, undefined, '0,00'],
  [undefined, undefined, undefined, '0,00'],
  [NaN, 0, undefined, '0'],
  [NaN, 2, true, '0'],
  [0.125, 2, undefined, '0,13'],
  [1.005, 2, undefined, '1,00'],
  [-0.001, 2, undefined, '-0,00'],
  [-1234.5, 2, undefined, '-1 234,50'],
  [-123456, 0, undefined, '-123 456'],
  [1234.5678, 2, true, '1 234,5678'],
])('writes %p with %p decimals (all: %p) as %p', (value, decimals, keepAll, expected) => {
  expect(formatNumber(value, decimals, keepAll)).toBe(expected)
})

test.each([
  [126.86 * 1.25, 158.58],
  [-126.86 * 1.25, -158.58],
  [(250.5 * 95) / 100, 237.98],
  [1.005, 1.01],
  [0.1 + 0.2, 0.3],
  [1.0049, 1],
  [123_456_789.005, 123_456_789.01],
])('rounds %p to %p', (amount, rounded) => {
  expect(roundAmount(amount)).toBe(rounded)
})

test('writes numbers as the languages do', () => {
  for (const value of [0, 2.5, 999, 999.9995, 1000, -1234.5, 12345678.125, 1.23456]) {
    for (const decimals of [undefined, 0, 2]) {
      const options = { minimumFractionDigits: decimals, maximumFractionDigits: decimals }
      expect(numberAsLocalizedString(value, 'en', false, decimals)).toBe(
        value.toLocaleString('en-GB', options),
      )
      expect(numberAsLocalizedString(value, 'no', false, decimals)).toBe(
        value.toLocaleString('nb-NO', options),
      )
    }
  }
})

test.each([
  [2500000, 'no', 2, false, '2,50 mill.'],
  [2500000, 'en', 2, false, '2.50 M'],
  [1500, 'no', 0, false, '2 K'],
  [-1500, 'en', 0, false, '-2 K'],
  [-1500, 'en', 0, true, '2 K'],
  [999, 'no', undefined, false, '999'],
])('shortens %p in %s', (value, language, decimals, useAbsoluteValue, expected) => {
  expect(numberAsLocalizedString(value, language, true, decimals, useAbsoluteValue)).toBe(expected)
})

import {
  getFirstLetter,
  getSanitizedText,
  removeSpecialCharacters,
  removeTextAfterComa,
  removeWhiteSpaces,
  returnTextAfterComa,
} from './texts'

test.each([
  [getFirstLetter, '', undefined],
  [getFirstLetter, '🚀 Rakett AS', '🚀'],
  [getSanitizedText, 'Café #1 – ok!', 'Café 1  ok'],
  [getSanitizedText, 'Ærfugl ½ Жук 👍', 'Ærfugl ½ Жук '],
  [removeSpecialCharacters, '°"§%()[]{}=\\?´`\'#<>|,;.:+_', ''],
  [removeSpecialCharacters, 'Ann-Kristin (50 %)', 'Ann-Kristin 50 '],
  [removeTextAfterComa, 'Oslo - Sentrum, Norway', 'Oslo'],
  [removeTextAfterComa, 'Oslo, a - b', 'Oslo'],
  [removeTextAfterComa, 'Nord-Odal', 'Nord-Odal'],
  [returnTextAfterComa, 'Storgata 1, 0155 Oslo, Norge', '0155 Oslo, Norge'],
  [returnTextAfterComa, 'Oslo,', ''],
  [returnTextAfterComa, 'Oslo', 'Oslo'],
  [removeWhiteSpaces, '  a   b\tc ', 'a b\tc'],
])('%p of %p is %p', (change: (text: string) => string | undefined, text, expected) => {
  expect(change(text)).toBe(expected)
})

import { isTextType, TEXT } from './texts'
import { internationalize } from './translate'

test.each([
  ['en', 'Save'],
  ['no', 'Lagre'],
  ['EN', 'Lagre'],
  [undefined, 'Lagre'],
])('the language %s reads %s', (language, expected) => {
  expect(internationalize({ language, textKey: TEXT.BUTTON_SAVE, plainText: 'ignored' })).toBe(
    expected,
  )
})

test('fills every place of a parameter literally and keeps the places it has none for', () => {
  const translate = (params: Record<string, string>) =>
    internationalize({
      language: 'en',
      textKey: TEXT.VALIDATION_LUNCH_ALREADY_LOGGED_FOR_ENTRY,
      params,
    })

  expect(translate({ activity: "$& $1 R'n'D", date: '5. May' })).toBe(
    "Lunch break is already registered on $& $1 R'n'D on the 5. May. You cannot add more hours to $& $1 R'n'D before the lunch break is deleted from the activity for that day.",
  )
  expect(translate({ date: '5. May' })).toContain('on {activity} on the 5. May')
})

test('a text without an entry is the plain one, or empty', () => {
  expect(internationalize({ plainText: 'Hei {name}', params: { name: 'Kari' } })).toBe('Hei Kari')
  expect(internationalize({ language: 'en' })).toBe('')
})

test('tells an entry from what else an error can carry', () => {
  expect(isTextType({ no: '', en: '', textChecked: false })).toBe(true)
  for (const other of [{ no: 'a', en: 'a' }, { 404: TEXT.OK }, 'Ok', null, undefined]) {
    expect(isTextType(other)).toBe(false)
  }
})

test('both languages of a text have the same placeholders and joining spaces', () => {
  const marks = (text: string) => (text.match(/\{\w+\}|\[[A-Z_]+\]/g) ?? []).toSorted()
  for (const [key, { no, en }] of Object.entries(TEXT)) {
    expect([key, marks(no)]).toEqual([key, marks(en)])
    expect([key, no.startsWith(' ')]).toEqual([key, en.startsWith(' ')])
  }
})

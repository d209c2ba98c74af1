import { Colors, Mixins } from '.'

test.each([
  ['Ørjan', '#EAD2E0'],
  ['ørjan', undefined],
  ['4you', '#EAE0D2'],
  ['', undefined],
  ['constructor', undefined],
])('the initials of "%s" stand on %s', (name, color) => {
  expect(Colors.getColorBasedOnInitial(name)).toBe(color)
})

test('texts can be read on every opaque colour', () => {
  const light = ['#FFFF00', '#fff', 'orange', 'rgb(42, 190, 253)', '#E1F9F2']
  const dark = ['#0033FF', '#000', 'rgba(184, 14, 64, 1)', '#6344B4', '#1B5E20']

  expect(light.map(Mixins.contrastColor)).toEqual(light.map(() => '#000000'))
  expect(dark.map(Mixins.contrastColor)).toEqual(dark.map(() => '#FFFFFF'))
})

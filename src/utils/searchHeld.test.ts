import { searchHeld } from './searchHeld'
import { getSanitizedText } from './texts'

const trips = [
  { name: 'Bergen, Norge', date: '2024-03-01', amount: 1250.5 },
  { name: 'Tak (nord)', date: '2024-12-24', amount: 12 },
  { name: 'Ann-Kristin – Ålesund', date: undefined, amount: 0 },
  { name: undefined, date: '2023-03-11', amount: -75 },
]
const [bergen, roof, ann, nameless] = trips

test.each([
  ['', trips],
  ['()', trips],
  ['bergen, n', [bergen]],
  ['BERGEN N', [bergen]],
  ['Tak (nord) ', [roof]],
  ['ann-k', [ann]],
  ['ålesund', [ann]],
  ['2024-', [bergen, roof]],
  ['12.', [bergen, roof]],
  ['1250.5', []],
  ['-75', [nameless]],
  ['.*', []],
])('%p finds what it names', (text, found) => {
  const searched = {
    names: ({ name }: (typeof trips)[number]) => [name],
    figures: ({ date, amount }: (typeof trips)[number]) => [date, amount],
  }
  expect(searchHeld(trips, text, searched)).toEqual(found)
})

test('a name loses the same characters as the text, whichever these are', () => {
  const searched = { names: ({ name }: (typeof trips)[number]) => [name], clean: getSanitizedText }
  expect(searchHeld(trips, 'ann-kristin ålesund', searched)).toEqual([ann])
})

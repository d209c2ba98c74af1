import { HOUR_HEIGHT_COMPACT, WEEK_VIEW_MAX_WIDTH } from '../../gridSizes'
import { contentOf } from './contentOf'

const SHARED = WEEK_VIEW_MAX_WIDTH / 2

test.each([
  // hours, locked, width, what is drawn
  [0.9, false, undefined, 'tiny hours'],
  [1, false, undefined, 'hours'],
  [1.2, false, undefined, 'hours'],
  [1.3, false, undefined, 'hours activity'],
  [1, true, undefined, 'lock'],
  [1.5, true, undefined, 'hours activity'],
  [1.7, true, undefined, 'hours activity lock'],
  [3, false, SHARED, 'tiny hours'],
  [3, true, SHARED, 'tiny lock'],
])('%s hours, locked %s, %s wide: %s', (hours, locked, width, drawn) => {
  const { isTiny, hasHours, hasActivity, hasLock } = contentOf(hours, locked, width)
  const parts = [
    isTiny && 'tiny',
    hasHours && 'hours',
    hasActivity && 'activity',
    hasLock && 'lock',
  ]
  expect(parts.filter(Boolean).join(' ')).toBe(drawn)
})

test('a block is never too low to press, nor higher than a day', () => {
  const heights = [0, 0.5, 0.6, 30].map(hours => contentOf(hours, false).height)
  expect(heights).toEqual([0.5, 0.5, 0.6, 24].map(hours => hours * HOUR_HEIGHT_COMPACT))
})

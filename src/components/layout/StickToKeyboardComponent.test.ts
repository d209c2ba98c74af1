import { distanceFromBottom } from './StickToKeyboardComponent'

it.each([
  { keyboard: 0, container: 800, bottom: 0, centre: 350 },
  { keyboard: 300, container: 800, bottom: 300, centre: 500 },
  // Content that doesn't fit above the keyboard starts at the container's top.
  { keyboard: 300, container: 350, bottom: 250, centre: 250 },
])('stands above a keyboard of $keyboard in $container', ({ bottom, centre, ...heights }) => {
  const all = { ...heights, content: 100 }
  expect(distanceFromBottom(all, 'bottom')).toBe(bottom)
  expect(distanceFromBottom(all, 'center')).toBe(centre)
})

import { act, render, screen } from '@testing-library/react-native'
import { useLayoutEffect } from 'react'
import { Text } from 'react-native'
import { lazyScreen } from './lazyScreen'

test('a screen whose script comes just as it is opened a second time stands twice', async () => {
  const arrivals: ((module: object) => void)[] = []
  // oxlint-disable-next-line unicorn/no-thenable -- answers at once, as no promise can
  const load = () => ({ then: (arrive: () => void) => arrivals.push(arrive) }) as never
  const Screen = lazyScreen(load, 'Hello')
  const arrive = () => arrivals.splice(0).forEach(tell => tell({ Hello: () => <Text>Hello</Text> }))
  const Arrival = () => {
    useLayoutEffect(arrive)
    return null
  }

  const draw = (isTwice: boolean) => (
    <>
      <Screen />
      {isTwice && <Screen />}
      {isTwice && <Arrival />}
    </>
  )
  const { rerender } = await render(draw(false))
  await rerender(draw(true))
  await act(async () => arrive())
  expect(screen.getAllByText('Hello')).toHaveLength(2)
})

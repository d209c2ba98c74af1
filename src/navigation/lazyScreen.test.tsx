import { NavigationContainer, type NavigationContainerRef } from '@react-navigation/native'
import { act, render, screen, waitFor } from '@testing-library/react-native'
import { type ComponentType, useLayoutEffect, useState } from 'react'
import { Text } from 'react-native'
import { createTestStore } from '@/testing/testStore'
import { trackScreenView } from '@/utils/analytics'
import { lazyScreen } from './lazyScreen'
import { NavigationService } from './navigationService'
import { createStackNavigator } from './stackNavigator'

jest.mock('@/utils/analytics', () => ({ trackScreenView: jest.fn() }))

/** What `import()` gives, until a test lets the script come or fail. */
function script(module: object) {
  const answers: { arrive: () => void; fail: () => void }[] = []
  const load = () =>
    new Promise<never>((resolve, reject) => {
      answers.push({
        arrive: () => resolve(module as never),
        fail: () => reject(Object.assign(new Error('No network'), { name: 'AsyncRequireError' })),
      })
    })
  const answer = (how: 'arrive' | 'fail') =>
    act(async () => answers.splice(0).forEach(each => each[how]()))
  return { load, answer }
}

const Stack = createStackNavigator()
const Home = () => <Text>Welcome</Text>

/** The app with these screens above the home screen. */
async function open(screens: Record<string, ComponentType>) {
  const { getState } = createTestStore()
  let container!: NavigationContainerRef<Record<string, undefined>>
  await render(
    <NavigationContainer
      ref={reference => {
        if (reference) container = reference as typeof container
        if (reference) NavigationService.setTopLevelNavigator(reference as never)
      }}
      onStateChange={NavigationService.trackNavigation}
    >
      <Stack.Navigator>
        <Stack.Screen name="Home" component={Home} />
        {Object.entries(screens).map(([name, component]) => (
          <Stack.Screen key={name} name={name} component={component} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  )
  return { getState, press: (name: string) => act(async () => container.navigate(name)) }
}

const names = () => jest.mocked(trackScreenView).mock.calls.map(([name]) => name)

test('a screen counts once it is seen, and a navigator never', async () => {
  const list = script({ List: () => <Text>List</Text> })
  const List = lazyScreen(list.load as () => Promise<{ List: ComponentType }>, 'List')
  const Inner = createStackNavigator()
  const module = script({
    Module: () => (
      <Inner.Navigator>
        <Inner.Screen name="List" component={List} />
      </Inner.Navigator>
    ),
  })
  const Module = lazyScreen(module.load as () => Promise<{ Module: ComponentType }>, 'Module')
  const { press } = await open({ Module })

  await press('Module')
  await module.answer('arrive')
  expect(names()).not.toContain('Module')
  expect(names()).not.toContain('List')
  await list.answer('arrive')
  await waitFor(() => expect(names().at(-1)).toBe('List'))
  expect(names()).not.toContain('Module')
})

test('without a network the screen before stays, and the next press tries again', async () => {
  const { load, answer } = script({ Other: () => <Text>Other</Text> })
  const Other = lazyScreen(load as () => Promise<{ Other: ComponentType }>, 'Other')
  const { press, getState } = await open({ Other })
  await press('Other')
  await answer('fail')
  expect(screen.getByText('Welcome')).toBeVisible()
  expect(getState().toast.isNetworkOut).toBe(true)
  await press('Other')
  await answer('arrive')
  expect(screen.getByText('Other')).toBeVisible()
})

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
  let openAgain = () => {}
  const Both = () => {
    const [isTwice, setTwice] = useState(false)
    useLayoutEffect(() => {
      openAgain = () => setTwice(true)
    }, [])
    return (
      <>
        <Screen />
        {isTwice && <Screen />}
        {isTwice && <Arrival />}
      </>
    )
  }
  const { press } = await open({ Both })
  await press('Both')
  await act(async () => openAgain())
  await act(async () => arrive())
  expect(screen.getAllByText('Hello')).toHaveLength(2)
})

import {
  createNavigationContainerRef,
  NavigationContainer,
  type ParamListBase,
} from '@react-navigation/native'
import { fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { openTab } from '@/navigation/openTab'
import { createStackNavigator } from '@/navigation/stackNavigator'
import { createTestStore } from '@/testing/testStore'
import { ProjectsListScreen } from './ProjectsListScreen'

jest.mock('@/navigation/openTab')
jest.mock('./useProjects', () => ({
  useProjects: () => ({
    projects: [
      { id: 1, name: 'Bad', displayName: '1 Bad' },
      { id: 2, name: 'Tak', displayName: '2 Tak' },
    ],
  }),
}))

const Stack = createStackNavigator()
const Page = () => null

test('a tap on another row, before the page of the first stands, opens nothing', async () => {
  jest.useFakeTimers()
  const store = createTestStore()
  const container = createNavigationContainerRef<ParamListBase>()
  jest.mocked(openTab).mockImplementation(() => container.navigate('Page'))
  await render(
    <Provider store={store}>
      <NavigationContainer ref={container}>
        <Stack.Navigator>
          <Stack.Screen name="List" component={ProjectsListScreen} />
          <Stack.Screen name="Page" component={Page} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  )
  const rows = ['1 Bad', '2 Tak'].map(name => screen.getByText(name))
  for (const row of rows) await fireEvent.press(row)
  expect(store.getState().projects.project.id).toBe(1)
})

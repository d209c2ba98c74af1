import type { NavigationState } from '@react-navigation/native'
import { type Screens, screens } from '@/platform/screens'
import { levelsAround } from './levelsAround'
import { NavigationService } from './navigationService'

const navigator = () => NavigationService.getNavigator()

export function placeOf(screen: string): ReturnType<Screens['placeOf']> {
  const root = navigator()?.getRootState() as NavigationState | undefined
  const levels = root ? levelsAround(root, screen) : []
  if (!levels.length) return 'gone'
  return levels.every(({ state, key }) => state.routes[state.index]?.key === key)
    ? 'in front'
    : 'covered'
}

/** Lets the dialogs follow the screens that they were opened on. */
export const tellScreens = () =>
  screens.set({ current: () => navigator()?.getCurrentRoute()?.key, placeOf })

import { NavigationService } from './navigationService'

/** Whether one of these screens is in front: who has left it isn't taken away from where they are now. */
export const isShown = (...screens: string[]) =>
  screens.includes(NavigationService.getNavigator()?.getCurrentRoute()?.name ?? '')

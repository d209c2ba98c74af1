import { useSyncExternalStore } from 'react'
import { NavigationService } from './navigationService'

/** The name of the screen that the user sees, in whichever navigator it lies. */
export const useScreen = () =>
  useSyncExternalStore(NavigationService.onScreen, () => NavigationService.getScreen() ?? '')

import { Images } from '@/components/theme'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { useAppSelector } from '@/store/hooks'

/** The modules' pictures in the appearance of the app. */
export const useImages = () =>
  useAppSelector(themeSelector) === 'dark' ? Images.themedImages.dark : Images.themedImages.light

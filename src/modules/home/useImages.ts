import { Images } from '@/components/theme'
import { keepPicture } from '@/components/theme/keepPicture'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { getState } from '@/store/handle'
import { useAppSelector } from '@/store/hooks'
import type { RootState } from '@/store/rootReducer'
import { MODULES } from './modules'

const selectImages = (state: RootState) =>
  themeSelector(state) === 'dark' ? Images.themedImages.dark : Images.themedImages.light

/** The modules' pictures in the appearance of the app. */
export const useImages = () => useAppSelector(selectImages)

/** Has the pictures of the modules' cards at hand, so that the home screen needn't wait for them. */
export function keepModulePictures() {
  const images = selectImages(getState())
  for (const { picture } of MODULES)
    if (typeof picture === 'string') void keepPicture(images[picture].module)
}

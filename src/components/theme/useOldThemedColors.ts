import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { useAppSelector } from '@/store/hooks'
import { getOldThemedColors } from './themedColors'

/** The older colour set of the appearance that the store holds. */
export const useOldThemedColors = () => getOldThemedColors(useAppSelector(themeSelector))

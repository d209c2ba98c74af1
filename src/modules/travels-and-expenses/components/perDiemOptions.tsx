import { Icon, type IconKey, PALETTE } from '@ldg/loomwright-shared'
import type { ColorValue } from 'react-native'
import type { TextKey } from '@/i18n/texts'
import {
  ACCOMMODATION_BOARDING_HOUSE_WITH_COOKING,
  ACCOMMODATION_BOARDING_HOUSE_WITHOUT_COOKING,
  ACCOMMODATION_HOTEL,
  ACCOMMODATION_NONE,
  BREAKFAST,
  DINNER,
  LUNCH,
  type Meal,
} from '../store/perDiem'

type Look = { fill?: ColorValue }

const drawing = (iconType: IconKey) => (look: Look) => <Icon iconType={iconType} {...look} />

/** On chips and tiles, which stay light in the dark. */
export const ON_LIGHT: Look = { fill: PALETTE.GREY_100 }

export type AccommodationOption = {
  id: number
  /** What the service calls it. */
  type: string
  textKey: TextKey
  icon?: (look: Look) => React.ReactNode
}

export const accommodationList: AccommodationOption[] = [
  { id: 0, type: ACCOMMODATION_NONE, textKey: 'NONE' },
  { id: 1, type: ACCOMMODATION_HOTEL, textKey: 'HOTEL', icon: drawing('BedIcon') },
  {
    id: 3,
    type: ACCOMMODATION_BOARDING_HOUSE_WITH_COOKING,
    textKey: 'PRIVATE',
    icon: drawing('CountertopsIcon'),
  },
  { id: 2, type: ACCOMMODATION_BOARDING_HOUSE_WITHOUT_COOKING, textKey: 'PENSION' },
]

export const getAccomodationType = (type?: string) =>
  accommodationList.find(option => option.type === type) ?? null

type DeductionOption = {
  meal: Meal
  textKey: TextKey
  allDaysKey: TextKey
  icon: (look: Look) => React.ReactNode
}

export const deductionList: DeductionOption[] = [
  {
    meal: BREAKFAST,
    textKey: 'BREAKFAST',
    allDaysKey: 'BREAKFAST_ALL_DAYS',
    icon: drawing('LocalCafeIcon'),
  },
  {
    meal: LUNCH,
    textKey: 'LUNCH',
    allDaysKey: 'LUNCH_ALL_DAYS',
    icon: drawing('LunchDiningIcon'),
  },
  {
    meal: DINNER,
    textKey: 'DINNER',
    allDaysKey: 'DINNER_ALL_DAYS',
    icon: drawing('RestaurantIcon'),
  },
]

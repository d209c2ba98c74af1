import { BankIcon } from './BankIcon'
import { CoinsNegativeDarkIcon } from './CoinsNegativeDarkIcon'
import { CoinsNegativeLightIcon } from './CoinsNegativeLightIcon'
import { CoinsPositiveDarkIcon } from './CoinsPositiveDarkIcon'
import { CoinsPositiveLightIcon } from './CoinsPositiveLightIcon'
import { CompanyReviewIcon } from './CompanyReviewIcon'
import { EmptyIcon } from './EmptyIcon'
import { GhostDarkIcon } from './GhostDarkIcon'
import { GhostLightIcon } from './GhostLightIcon'
import { NoAccessIcon } from './NoAccessIcon'
import { NoMatchesIcon } from './NoMatchesIcon'
import { TimeSheetIcon } from './TimeSheetIcon'

/** The illustrations, which keep their own colours. "Dark" and "Light" name an appearance. */
export const COLORED_ICONS = {
  BankIcon,
  CoinsNegativeDarkIcon,
  CoinsNegativeLightIcon,
  CoinsPositiveDarkIcon,
  CoinsPositiveLightIcon,
  CompanyReviewIcon,
  EmptyIcon,
  GhostDarkIcon,
  GhostLightIcon,
  NoAccessIcon,
  NoMatchesIcon,
  TimeSheetIcon,
}

export const COLORED_ICON_KEYS = Object.keys(COLORED_ICONS) as (keyof typeof COLORED_ICONS)[]

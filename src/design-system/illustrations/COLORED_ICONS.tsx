import type { SvgProps } from '../vector'
import { BankIcon } from './BankIcon'
import { Coins } from './Coins'
import { CompanyReviewIcon } from './CompanyReviewIcon'
import { EmptyIcon } from './EmptyIcon'
import { Ghost } from './Ghost'
import { NoAccessIcon } from './NoAccessIcon'
import { NoMatchesIcon } from './NoMatchesIcon'
import { TimeSheetIcon } from './TimeSheetIcon'

const LIGHT = '#E6EBFF'

/** The illustrations, which keep their own colours. "Dark" and "Light" name an appearance. */
export const COLORED_ICONS = {
  BankIcon,
  CoinsNegativeDarkIcon: (props: SvgProps) => <Coins {...props} trend="falling" />,
  CoinsNegativeLightIcon: (props: SvgProps) => (
    <Coins {...props} trend="falling" backdrop={LIGHT} />
  ),
  CoinsPositiveDarkIcon: (props: SvgProps) => <Coins {...props} trend="rising" />,
  CoinsPositiveLightIcon: (props: SvgProps) => <Coins {...props} trend="rising" backdrop={LIGHT} />,
  CompanyReviewIcon,
  EmptyIcon,
  GhostDarkIcon: (props: SvgProps) => (
    <Ghost {...props} body="#383838" outline="#585858" face="#ABAFB7" />
  ),
  GhostLightIcon: (props: SvgProps) => (
    <Ghost {...props} body="#FFFFFF" outline="#CED9FE" face="#2E384D" backdrop={LIGHT} />
  ),
  NoAccessIcon,
  NoMatchesIcon,
  TimeSheetIcon,
}

export const COLORED_ICON_KEYS = Object.keys(COLORED_ICONS) as (keyof typeof COLORED_ICONS)[]

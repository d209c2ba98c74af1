import { Icon } from '@ldg/loomwright-shared'
import { useTranslate } from '@/i18n/useTranslate'

type TrendIconProps = { isRising: boolean; fill: string }

/** The direction of a change, whose size stands beside it without a sign. */
export function TrendIcon({ isRising, fill }: TrendIconProps) {
  const translate = useTranslate()
  return (
    <Icon
      iconType={isRising ? 'TrendingUpIcon' : 'TrendingDownIcon'}
      fill={fill}
      a11yLabel={translate(isRising ? 'A11Y_HINT_INCREASED' : 'A11Y_HINT_DECREASED')}
    />
  )
}

import { TEXT } from '@/i18n/texts'
import { HomeNotice } from './HomeNotice'

/** In the place of what isn't part of this version yet. */
export const NothingYet = () => (
  <HomeNotice picture="globe" title={TEXT.EMPTY_STATE_NO_MODULES_TITLE} />
)

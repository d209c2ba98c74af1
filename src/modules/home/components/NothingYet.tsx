import { Notice } from '@/components/layout/Notice'
import { TEXT } from '@/i18n/texts'

/** In the place of what isn't part of this version yet. */
export const NothingYet = () => <Notice picture="globe" title={TEXT.EMPTY_STATE_NO_MODULES_TITLE} />

import { TEXT } from '@/i18n/texts'
import { HomeNotice } from './HomeNotice'

/** For somebody whose rights open none of the modules. */
export function NoAccessMessage() {
  return (
    <HomeNotice
      picture="globe"
      title={TEXT.EMPTY_STATE_NO_MODULES_TITLE}
      text={TEXT.EMPTY_STATE_NO_MODULES_TEXT}
    />
  )
}

import { Notice } from '@/components/layout/Notice'
import { TEXT } from '@/i18n/texts'

/** For somebody whose rights open none of the modules. */
export function NoAccessMessage() {
  return (
    <Notice
      picture="globe"
      title={TEXT.EMPTY_STATE_NO_MODULES_TITLE}
      text={TEXT.EMPTY_STATE_NO_MODULES_TEXT}
    />
  )
}

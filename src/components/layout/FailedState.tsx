import { TEXT } from '@/i18n/texts'
import { Retry } from '@/navigation/Retry'
import { Notice } from './Notice'

type FailedStateProps = {
  /** Reads again: pulled down, pressed, or once the network is back. The loader then takes this place. */
  onRefresh: () => void
}

/**
 * In the place of a list or a page whose first read has failed. An empty state would say that there
 * is nothing; once there is something to show, a failed read leaves it standing.
 */
export function FailedState({ onRefresh }: FailedStateProps) {
  return (
    <>
      <Retry readAgain={onRefresh} />
      <Notice
        picture="failed_request_state"
        title={TEXT.FAILED_REQUEST_DRAG_TO_REFRESH_MESSAGE}
        onRefresh={onRefresh}
      />
    </>
  )
}

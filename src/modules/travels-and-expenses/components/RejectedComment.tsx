import { useTranslate } from '@/i18n/useTranslate'
import type { TravelExpense } from '../store/records'
import { ReportNotice } from './ReportNotice'

type RejectedCommentProps = Pick<TravelExpense, 'rejectedBy' | 'rejectedComment'>

/** Who has sent a report back, and why. */
export function RejectedComment({ rejectedBy, rejectedComment }: RejectedCommentProps) {
  const translate = useTranslate()
  if (!rejectedBy || !rejectedComment) return null
  const who = `${translate('REJECTED_BY')} ${rejectedBy.firstName} ${rejectedBy.lastName}`
  return (
    <ReportNotice level="error" icon="ErrorIcon" iconSize="SM" lines={[who, rejectedComment]} />
  )
}

import type { IconKey } from '@ldg/loomwright-shared'
import type { TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import {
  STATE_APPROVED,
  STATE_COMPLETED,
  STATE_DELIVERED,
  type TravelExpenseState,
} from '../store/records'
import { ReportNotice } from './ReportNotice'

type Look = { level: 'warning' | 'success'; icon: IconKey; text: TextKey }

const LOOKS: Partial<Record<TravelExpenseState, Look>> = {
  [STATE_DELIVERED]: {
    level: 'warning',
    icon: 'MoreTime',
    text: 'DELIVERED_AND_AWAITING_APPROVAL',
  },
  [STATE_APPROVED]: { level: 'success', icon: 'CheckCircleIcon', text: 'STATE_APPROVED_SINGLE' },
  [STATE_COMPLETED]: { level: 'success', icon: 'CheckCircleIcon', text: 'STATE_SINGLE_COMPLETED' },
}

/** How far a report has come once it is sent; nothing before. */
export function StatusBox({ travelExpenseStatus }: { travelExpenseStatus: TravelExpenseState }) {
  const translate = useTranslate()
  const look = LOOKS[travelExpenseStatus]
  return look && <ReportNotice level={look.level} icon={look.icon} lines={[translate(look.text)]} />
}

import type { TextKey } from '@/i18n/texts'
import { ReportNotice } from './ReportNotice'
import { useMissingText } from './useMissingText'

/** Tells in a form what is missing there. */
export function MissingNotice({ names }: { names: TextKey[] }) {
  const missing = useMissingText()(names)
  return missing && <ReportNotice level="warning" icon="ErrorIcon" lines={[missing]} />
}

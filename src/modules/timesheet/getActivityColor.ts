import { Colors } from '@/components/theme'
import { getProjectAndActivityColorId, type Pair } from './pairs'

/** The colour in which an employee sees a pair. */
export const getActivityColor = (
  project: Pair['project'],
  activity: Pair['activity'],
  colors: Record<string, string>,
) =>
  activity
    ? (colors[getProjectAndActivityColorId(project?.id, activity.id)] ??
      Colors.OLD_DEFAULT_COLORS.timesheet.entry_default)
    : Colors.OLD_PALETTE.GRAY_300

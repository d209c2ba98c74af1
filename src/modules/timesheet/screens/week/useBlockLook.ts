import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { numberAsLocalizedString } from '@/utils/numbers'
import { getActivityColor } from '../../getActivityColor'
import type { ShownEntry } from '../../store/records'
import { colorsForCurrentEmployeeSelector } from '../../store/timesheetSelectors'

/** How a column draws its blocks. */
export function useBlockLook() {
  const language = useAppSelector(getLanguage)
  const colors = useAppSelector(colorsForCurrentEmployeeSelector)
  const { background } = useOldThemedColors()
  return {
    gap: { borderColor: background },
    lookOf: ({ project, activity }: ShownEntry, hours: number) => ({
      color: getActivityColor(project, activity, colors),
      shownHours: numberAsLocalizedString(hours, language),
    }),
  }
}

import type { DaysLoggedPerMonth, MonthScore } from '../../store/plantActions'
import type { MonthKey } from '../../store/records'

const MOST_BARS = 4

/** How often, in per cent, hours were logged the same day: the last months that can tell. */
export const monthBars = (
  monthScore: MonthScore,
  days: DaysLoggedPerMonth,
): { month: MonthKey; value: number }[] =>
  Object.entries(monthScore)
    .sort(([first], [second]) => first.localeCompare(second))
    .flatMap(([month, { score }]) => {
      const logged = days[month]?.numberOfDaysLogged ?? 0
      return logged > 0 && logged >= score
        ? { month, value: Math.round((score / logged) * 100) }
        : []
    })
    .slice(-MOST_BARS)

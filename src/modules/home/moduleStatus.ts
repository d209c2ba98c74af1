import { TEXT } from '@/i18n/texts'
import { internationalize } from '@/i18n/translate'
import { getLocale } from '@/modules/timesheet/timeFormats'
import { READABLE_MONTH_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import type { ModuleDescription } from './modules'
import type { AppModulesData } from './useAppModules'

/** What a module's card reports below its name; nothing where there is nothing to say. */
export function moduleStatus(
  { status, monthly }: Pick<ModuleDescription, 'status' | 'monthly'>,
  data: AppModulesData | undefined,
  language: string,
): string | undefined {
  if (monthly) {
    const month = dayjs()
      .subtract(1, 'month')
      .locale(getLocale(language))
      .format(READABLE_MONTH_FORMAT)
    // Norwegian writes months in small letters, but this one is a heading of its own.
    const period = ` ${month.charAt(0).toUpperCase()}${month.slice(1)}`
    return internationalize({ language, textKey: TEXT[monthly], params: { period } })
  }
  if (!status || !data) return undefined
  const count = data[status.count] ?? 0
  if (count <= 0) return status.none && internationalize({ language, textKey: TEXT[status.none] })
  const unit = internationalize({ language, textKey: TEXT[count > 1 ? status.many : status.one] })
  return `${count} ${unit}`
}

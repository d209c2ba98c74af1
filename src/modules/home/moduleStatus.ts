import { TEXT, type TextKey } from '@/i18n/texts'
import { internationalize, type TextParams } from '@/i18n/translate'
import type { DateKey } from '@/modules/timesheet/store/records'
import { capitalizedMonth } from '@/modules/timesheet/timeFormats'
import dayjs from '@/utils/dayjs'
import type { ModuleDescription } from './modules'
import type { AppModulesData } from './useAppModules'

/** What a module's card reports below its name; nothing where there is nothing to say. */
export function moduleStatus(
  { status }: Pick<ModuleDescription, 'status'>,
  data: AppModulesData | undefined,
  language: string,
  today: DateKey,
): string | undefined {
  const translate = (textKey: TextKey, params?: TextParams) =>
    internationalize({ language, textKey: TEXT[textKey], params })
  if (!status) return undefined
  if ('lastMonth' in status) {
    const period = ` ${capitalizedMonth(dayjs(today).subtract(1, 'month'), language)}`
    return translate(status.lastMonth, { period })
  }
  if (!data) return undefined
  const count = data[status.count] ?? 0
  if (count <= 0) return status.none && translate(status.none)
  return `${count} ${translate(count > 1 ? status.many : status.one)}`
}

import { TEXT } from '@/i18n/texts'
import { internationalize } from '@/i18n/translate'
import { numberAsLocalizedString } from '@/utils/numbers'

/** "37,5 t" or "37.5 h"; a dash while the hours aren't known. */
export function formatHours(hours: number | undefined, language: string): string {
  if (hours === undefined) return '–'
  const rounded = Math.round(hours * 10) / 10
  const unit = internationalize({ language, textKey: TEXT.HOUR_H })
  return `${numberAsLocalizedString(rounded, language)} ${unit}`
}

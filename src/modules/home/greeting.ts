import type { TextKey } from '@/i18n/texts'

const SUN = '\u2600\uFE0F'
const MOON = '\u{1F319}'

/** By the hour of the phone's clock. */
export function greetingAt(hour: number): { textKey: TextKey; emoji: string } {
  if (hour < 12) return { textKey: 'GOOD_MORNING', emoji: SUN }
  if (hour < 18) return { textKey: 'GOOD_AFTERNOON', emoji: SUN }
  return { textKey: 'GOOD_EVENING', emoji: MOON }
}

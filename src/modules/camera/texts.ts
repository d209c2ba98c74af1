import type { TextEntry } from '@/i18n/texts'

const own = (no: string, en: string): TextEntry => ({ no, en, textChecked: false })

/** What a screen reader calls the camera's buttons. */
export const TAKE_PHOTO = own('Ta bilde', 'Take picture')
export const SWITCH_LENS = own('Bytt kamera', 'Switch camera')
export const FLASH = {
  off: own('Blits av', 'Flash off'),
  on: own('Blits på', 'Flash on'),
  auto: own('Automatisk blits', 'Automatic flash'),
}

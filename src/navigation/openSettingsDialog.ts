import { TEXT } from '@/i18n/texts'
import { internationalize } from '@/i18n/translate'
import { alert } from '@/platform/alert'
import { hasAppSettings, openAppSettings } from '@/platform/links'

export const permissionTypes = { CAMERA: 'CAMERA', PHOTOS: 'PHOTOS' } as const
type PermissionType = keyof typeof permissionTypes

const messages = {
  CAMERA: TEXT.CAMERA_PERMISSION_NEEDED_IN_SETTINGS,
  PHOTOS: TEXT.PHOTOS_PERMISSION_NEEDED_IN_SETTINGS,
}

/** Tells that only the settings can allow it now, and leads to a phone's. */
export function openSettingsDialog(language: string, kind: PermissionType) {
  const [title, message, cancel, open] = [
    TEXT.PERMISSION_NEEDED,
    messages[kind],
    TEXT.BUTTON_CANCEL,
    TEXT.OPEN_SETTINGS_BUTTON,
  ].map(textKey => internationalize({ language, textKey }))
  alert(title ?? '', message, [
    { text: cancel, style: 'cancel' },
    ...(hasAppSettings ? [{ text: open, onPress: () => void openAppSettings() }] : []),
  ])
}

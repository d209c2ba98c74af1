import type { ComponentType } from 'react'
import { Alert, type AlertButton, type AlertOptions } from 'react-native'

export type { AlertButton, AlertOptions }

/** Plain colours, so that the dialog follows the app's theme without knowing it. */
export type AlertColors = {
  surface: string
  title: string
  message: string
  /** Text of the buttons, and of those that destroy something. */
  button: string
  destructive: string
  border: string
}

/**
 * Shows a dialog. Without buttons it has one that closes it. An iPhone lays a newer one over the
 * older; elsewhere they are shown in the order asked.
 */
export const alert = (
  title: string,
  message?: string,
  buttons?: AlertButton[],
  options?: AlertOptions,
): void => Alert.alert(title, message, buttons, options)

export type AlertHostProps = { colors: AlertColors; isLocked?: boolean }

/** Draws the dialogs where the platform has none of its own. Stands once, at the app's root. */
export const AlertHost: ComponentType<AlertHostProps> = () => null

import { useLayoutEffect, useRef, useState, useSyncExternalStore, type ComponentRef } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import type { AlertButton, AlertColors, AlertHostProps, AlertOptions } from './alert'

export type { AlertButton, AlertColors, AlertHostProps, AlertOptions }

type Dialog = {
  id: number
  title: string
  message?: string
  buttons: AlertButton[]
  options: AlertOptions
}

let lastId = 0
let dialogs: Dialog[] = []
const listeners = new Set<() => void>()

function setDialogs(next: Dialog[]) {
  dialogs = next
  listeners.forEach(listener => listener())
}

const subscribe = (listener: () => void) => {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

/**
 * Shows a dialog. Several are shown one at a time, in the order asked. Without buttons it has one
 * that closes it.
 */
export function alert(
  title: string,
  message?: string,
  buttons?: AlertButton[],
  options: AlertOptions = {},
): void {
  const shown = buttons?.length ? buttons : [{ text: 'OK' }]
  setDialogs([...dialogs, { id: ++lastId, title, message, buttons: shown, options }])
}

/** Ends the dialog, once: a second press on its way out does nothing. */
function close({ id }: Dialog, andThen?: () => void) {
  if (!dialogs.some(dialog => dialog.id === id)) return
  setDialogs(dialogs.filter(dialog => dialog.id !== id))
  andThen?.()
}

/**
 * Draws the dialogs; stands once, at the app's root. While the app is locked only what was asked
 * since then is shown. The others come back afterwards.
 */
export function AlertHost({ colors, isLocked = false }: AlertHostProps) {
  const waiting = useSyncExternalStore(subscribe, () => dialogs)
  const [lock, setLock] = useState({ isLocked, after: 0 })
  if (lock.isLocked !== isLocked) setLock({ isLocked, after: lastId })

  const dialog = waiting.find(({ id }) => !isLocked || id > lock.after)
  return dialog ? <AlertDialog key={dialog.id} dialog={dialog} colors={colors} /> : null
}

/** The button that Escape presses: the one that cancels, or the only one there is. */
const escapeButton = ({ buttons }: Dialog) =>
  buttons.find(({ style }) => style === 'cancel') ?? (buttons.length === 1 ? buttons[0] : undefined)

function AlertDialog({ dialog, colors }: { dialog: Dialog; colors: AlertColors }) {
  const frame = useRef<HTMLDialogElement>(null)
  const card = useRef<ComponentRef<typeof View>>(null)
  const firstFocused = useRef<ComponentRef<typeof View>>(null)
  const { title, message, buttons, options } = dialog

  const press = (button?: AlertButton) => close(dialog, () => button?.onPress?.())
  const dismiss = () => close(dialog, () => options.onDismiss?.())

  useLayoutEffect(() => {
    const element = frame.current
    if (!element) return
    // The browser keeps the focus inside and, on closing, gives it back to where it was.
    element.showModal()
    firstFocused.current?.focus()
    if (!matchMedia('(prefers-reduced-motion: reduce)').matches) {
      element.animate([{ opacity: 0 }, { opacity: 1 }], 150)
      ;(card.current as unknown as HTMLElement).animate([{ scale: 1.08 }, { scale: 1 }], {
        duration: 200,
        easing: 'cubic-bezier(0.2, 0.9, 0.3, 1)',
      })
    }
    return () => element.close()
  }, [])

  useLayoutEffect(() => {
    // Ahead of the sheets below, which also wait for Escape.
    const onKey = (event: KeyboardEvent) => {
      if (event.key !== 'Escape') return
      event.preventDefault()
      event.stopImmediatePropagation()
      if (options.cancelable === false) return
      const button = escapeButton(dialog)
      if (button) close(dialog, () => button.onPress?.())
      else if (options.cancelable) close(dialog, () => options.onDismiss?.())
    }
    window.addEventListener('keydown', onKey, true)
    return () => window.removeEventListener('keydown', onKey, true)
  }, [dialog, options])

  const isRow = buttons.length === 2 && buttons.every(({ text = '' }) => text.length <= 14)
  const preferred =
    buttons.find(({ isPreferred }) => isPreferred) ??
    buttons.find(({ style }) => style === 'cancel') ??
    buttons.at(-1)

  return (
    <dialog
      ref={frame}
      role="alertdialog"
      aria-labelledby={`alert-title-${dialog.id}`}
      aria-describedby={message ? `alert-message-${dialog.id}` : undefined}
      style={frameStyle}
      onCancel={event => event.preventDefault()}
      onClick={event => {
        if (event.target === frame.current && options.cancelable) dismiss()
      }}
    >
      <View ref={card} style={[styles.card, { backgroundColor: colors.surface }]}>
        <ScrollView style={styles.texts} contentContainerStyle={styles.textsContent}>
          <Text
            nativeID={`alert-title-${dialog.id}`}
            role="heading"
            style={[styles.title, { color: colors.title }]}
          >
            {title}
          </Text>
          {!!message && (
            <Text
              nativeID={`alert-message-${dialog.id}`}
              style={[styles.message, { color: colors.message }]}
            >
              {message}
            </Text>
          )}
        </ScrollView>
        <View style={isRow && styles.row}>
          {buttons.map((button, index) => (
            <Pressable
              // Two buttons may bear the same text.
              // oxlint-disable-next-line react/no-array-index-key
              key={index}
              ref={button === preferred ? firstFocused : undefined}
              role="button"
              onPress={() => press(button)}
              style={({ pressed }) => [
                styles.button,
                { borderColor: colors.border },
                isRow && styles.rowButton,
                isRow && index > 0 && styles.secondRowButton,
                pressed && { backgroundColor: colors.border },
              ]}
            >
              <Text
                style={[
                  styles.buttonText,
                  { color: button.style === 'destructive' ? colors.destructive : colors.button },
                  button === preferred && styles.preferred,
                ]}
              >
                {button.text ?? 'OK'}
              </Text>
            </Pressable>
          ))}
        </View>
      </View>
    </dialog>
  )
}

const frameStyle = {
  position: 'fixed',
  inset: 0,
  width: '100%',
  height: '100%',
  maxWidth: 'none',
  maxHeight: 'none',
  boxSizing: 'border-box',
  margin: 0,
  padding: 24,
  border: 0,
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  background: 'rgba(0, 0, 0, 0.45)',
} as const

const styles = StyleSheet.create({
  card: { width: '100%', maxWidth: 310, maxHeight: '100%', borderRadius: 16, overflow: 'hidden' },
  texts: { flexGrow: 0, flexShrink: 1 },
  textsContent: { paddingHorizontal: 20, paddingVertical: 22, gap: 8 },
  title: { fontSize: 17, lineHeight: 22, fontWeight: '600', textAlign: 'center' },
  message: { fontSize: 14, lineHeight: 20, textAlign: 'center' },
  row: { flexDirection: 'row' },
  button: {
    minHeight: 48,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderTopWidth: StyleSheet.hairlineWidth,
    alignItems: 'center',
    justifyContent: 'center',
  },
  rowButton: { flex: 1 },
  secondRowButton: { borderLeftWidth: StyleSheet.hairlineWidth },
  buttonText: { fontSize: 16, textAlign: 'center' },
  preferred: { fontWeight: '600' },
})

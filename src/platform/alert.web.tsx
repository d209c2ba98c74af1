import { useLayoutEffect, useRef, useState, useSyncExternalStore, type ComponentRef } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { FONT_FAMILY } from '@/design-system/fontFamily'
import { observable } from '@/design-system/observable'
import { FONT_SIZE, FONT_WEIGHT, SPACING } from '@/design-system/sizes'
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
const dialogs = observable<Dialog[]>([])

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
  dialogs.set([...dialogs.get(), { id: ++lastId, title, message, buttons: shown, options }])
}

/** Ends the dialog, once: a second press on its way out does nothing. */
function close({ id }: Dialog, andThen?: () => void) {
  const others = dialogs.get().filter(dialog => dialog.id !== id)
  if (others.length === dialogs.get().length) return
  dialogs.set(others)
  andThen?.()
}

/**
 * Draws the dialogs; stands once, at the app's root. While the app is locked only what was asked
 * since then is shown. The others come back afterwards.
 */
export function AlertHost({ colors, isLocked = false }: AlertHostProps) {
  const waiting = useSyncExternalStore(dialogs.subscribe, dialogs.get)
  const [lock, setLock] = useState({ isLocked, after: 0 })
  if (lock.isLocked !== isLocked) setLock({ isLocked, after: lastId })

  const dialog = waiting.find(({ id }) => !isLocked || id > lock.after)
  return dialog ? <AlertDialog key={dialog.id} dialog={dialog} colors={colors} /> : null
}

/** The button that Escape presses: the one that cancels, or the only one there is. */
const escapeButton = ({ buttons }: Dialog) =>
  buttons.find(({ style }) => style === 'cancel') ?? (buttons.length === 1 ? buttons[0] : undefined)

const rank = ({ style }: AlertButton) => (style === 'cancel' ? 1 : 0)

/** The next thing that takes the focus, round and round. */
function moveFocus(frame: HTMLElement | null, step: number) {
  const stops = [...(frame?.querySelectorAll<HTMLElement>('[tabindex="0"]') ?? [])]
  const current = stops.findIndex(stop => stop === document.activeElement)
  stops.at((Math.max(current, step < 0 ? 0 : -1) + step) % stops.length)?.focus()
}

/** From about this length on the text may have to be scrolled, with the keyboard too. */
const LONG_MESSAGE = 300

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
      if (event.key !== 'Escape' && event.key !== 'Tab') return
      event.preventDefault()
      event.stopImmediatePropagation()
      if (event.key === 'Tab') moveFocus(frame.current, event.shiftKey ? -1 : 1)
      else if (options.cancelable !== false) {
        const button = escapeButton(dialog)
        if (button) close(dialog, () => button.onPress?.())
        else if (options.cancelable) close(dialog, () => options.onDismiss?.())
      }
    }
    window.addEventListener('keydown', onKey, true)
    return () => window.removeEventListener('keydown', onKey, true)
  }, [dialog, options])

  const isRow = buttons.length === 2 && buttons.every(({ text = '' }) => text.length <= 14)
  // Below each other, the button that changes nothing comes last.
  const ordered = isRow ? buttons : buttons.toSorted((a, b) => rank(a) - rank(b))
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
      <View
        ref={card}
        style={[styles.card, { borderColor: colors.border, backgroundColor: colors.surface }]}
      >
        <ScrollView
          tabIndex={(message?.length ?? 0) > LONG_MESSAGE ? 0 : undefined}
          style={styles.texts}
          contentContainerStyle={styles.textsContent}
        >
          <Text
            nativeID={`alert-title-${dialog.id}`}
            role="heading"
            aria-level={2}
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
        <View style={isRow ? styles.row : styles.buttons}>
          {ordered.map((button, index) => (
            <Pressable
              // Two buttons may bear the same text.
              // oxlint-disable-next-line react/no-array-index-key
              key={index}
              ref={button === preferred ? firstFocused : undefined}
              role="button"
              onPress={() => press(button)}
              style={({ pressed }) => [
                styles.button,
                { outlineColor: colors.button },
                pressed && styles.pressed,
              ]}
            >
              <Text
                style={[
                  styles.buttonText,
                  { color: button.style === 'destructive' ? colors.destructive : colors.button },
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

// As the app's own dialog looks on Android.
const styles = StyleSheet.create({
  card: {
    width: '90%',
    maxWidth: 480,
    maxHeight: '100%',
    borderWidth: StyleSheet.hairlineWidth,
  },
  texts: { flexGrow: 0, flexShrink: 1 },
  textsContent: { padding: SPACING.LG, paddingHorizontal: SPACING.XXL, rowGap: SPACING.XS },
  title: { fontFamily: FONT_FAMILY, fontSize: FONT_SIZE.MD, fontWeight: FONT_WEIGHT.MEDIUM },
  message: { fontFamily: FONT_FAMILY, fontSize: FONT_SIZE.XXS, lineHeight: SPACING.LG },
  buttons: { alignItems: 'flex-end' },
  row: { flexDirection: 'row', justifyContent: 'flex-end' },
  button: { padding: SPACING.MD, outlineOffset: -4 },
  pressed: { opacity: 0.3 },
  buttonText: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE.MD,
    fontWeight: FONT_WEIGHT.MEDIUM,
    textAlign: 'right',
  },
})

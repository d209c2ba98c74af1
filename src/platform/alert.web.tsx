import { type ComponentRef, useLayoutEffect, useRef } from 'react'
import type { View } from 'react-native'
import type { AlertButton, AlertColors, AlertHostProps, AlertOptions } from './alert'
import { AlertCard } from './AlertCard'
import { alert, type Dialog, dismiss, leave, useDialog } from './alertQueue'

export type { AlertButton, AlertColors, AlertHostProps, AlertOptions }
export { alert }

/** Draws the dialogs; stands once, at the app's root. */
export function AlertHost({ colors, isLocked }: AlertHostProps) {
  const dialog = useDialog(isLocked)
  return dialog ? <AlertDialog key={dialog.id} dialog={dialog} colors={colors} /> : null
}

/** The next thing that takes the focus, round and round. */
function moveFocus(frame: HTMLElement | null, step: number) {
  const stops = [...(frame?.querySelectorAll<HTMLElement>('[tabindex="0"]') ?? [])]
  const current = stops.findIndex(stop => stop === document.activeElement)
  stops.at((Math.max(current, step < 0 ? 0 : -1) + step) % stops.length)?.focus()
}

function AlertDialog({ dialog, colors }: { dialog: Dialog; colors: AlertColors }) {
  const frame = useRef<HTMLDialogElement>(null)
  const card = useRef<ComponentRef<typeof View>>(null)
  const firstFocused = useRef<ComponentRef<typeof View>>(null)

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
      else leave(dialog)
    }
    window.addEventListener('keydown', onKey, true)
    return () => window.removeEventListener('keydown', onKey, true)
  }, [dialog])

  return (
    <dialog
      ref={frame}
      role="alertdialog"
      aria-labelledby={`alert-title-${dialog.id}`}
      aria-describedby={dialog.message ? `alert-message-${dialog.id}` : undefined}
      style={frameStyle}
      onCancel={event => event.preventDefault()}
      onClick={event => {
        if (event.target === frame.current) dismiss(dialog)
      }}
    >
      <AlertCard ref={card} preferredRef={firstFocused} dialog={dialog} colors={colors} />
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

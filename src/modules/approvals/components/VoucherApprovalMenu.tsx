import { Icon, useThemedColors } from '@ldg/loomwright-shared'
import { useRef, useState } from 'react'
import { fingerRoom } from '@/components/access/fingerRoom'
import { useEntryText } from '@/components/hooks/useEntryText'
import { MenuSheet, MORE_OPTIONS } from '@/components/modals/MenuSheet'
import { Pressable } from '@/design-system/components/Pressable'
import type { TextEntry } from '@/i18n/texts'

type VoucherApprovalMenuProps = {
  menuItems: { text: TextEntry; callback: () => void }[]
  disabled?: boolean
}

/** What else can be done with invoices, behind three dots. */
export function VoucherApprovalMenu({ menuItems, disabled = false }: VoucherApprovalMenuProps) {
  const textOf = useEntryText()
  const { icon, button } = useThemedColors()
  const [isOpen, setOpen] = useState(false)
  /** Runs once the sheet has gone: it opens another one. */
  const chosen = useRef<() => void>(undefined)
  return (
    <>
      <Pressable
        testID="menu"
        role="button"
        aria-label={textOf(MORE_OPTIONS)}
        disabled={disabled}
        onPress={() => setOpen(true)}
        style={fingerRoom}
      >
        <Icon iconType="MoreVertIcon" fill={disabled ? button.text_disabled : icon} />
      </Pressable>
      <MenuSheet
        labelKey={MORE_OPTIONS}
        isVisible={isOpen}
        onClose={() => setOpen(false)}
        entries={menuItems.map(({ text, callback }) => ({
          textKey: text,
          onPress: () => {
            chosen.current = callback
            setOpen(false)
          },
        }))}
        onHidden={() => {
          const run = chosen.current
          chosen.current = undefined
          run?.()
        }}
      />
    </>
  )
}

import { useThemedColors } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { MORE, MoreButton } from '@/components/buttons/MoreButton'
import { useOnceGone } from '@/components/hooks/useOnceGone'
import { MenuSheet } from '@/components/modals/MenuSheet'
import type { TextEntry } from '@/i18n/texts'

type VoucherApprovalMenuProps = {
  menuItems: { text: TextEntry; callback: () => void }[]
  disabled?: boolean
}

/** What else can be done with invoices, behind three dots. */
export function VoucherApprovalMenu({ menuItems, disabled = false }: VoucherApprovalMenuProps) {
  const { icon, button } = useThemedColors()
  const [isOpen, setOpen] = useState(false)
  const [later, handleHidden] = useOnceGone()
  return (
    <>
      <MoreButton
        testID="menu"
        color={disabled ? button.text_disabled : icon}
        disabled={disabled}
        onPress={() => setOpen(true)}
      />
      <MenuSheet
        labelKey={MORE}
        isVisible={isOpen}
        onClose={() => setOpen(false)}
        entries={menuItems.map(({ text, callback }) => ({
          textKey: text,
          onPress: () => {
            later(callback)
            setOpen(false)
          },
        }))}
        onHidden={handleHidden}
      />
    </>
  )
}

import { useThemedColors } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { ActionButton } from '@/components/buttons/ActionButton'
import { CreateOrderModal } from './CreateOrderModal'

/** Begins a new order, from either list. */
export function InvoiceActionButton({ isHidden = false }: { isHidden?: boolean }) {
  const { primary } = useThemedColors()
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      {!isHidden && <ActionButton buttonColor={primary} onPress={() => setOpen(true)} />}
      <CreateOrderModal isVisible={isOpen} onClose={() => setOpen(false)} />
    </>
  )
}

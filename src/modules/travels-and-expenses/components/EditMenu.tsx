import { MenuSheet } from '@/components/modals/MenuSheet'
import { TEXT } from '@/i18n/texts'
import type { EditMenuEntry } from './useEditModalOptions'

type EditMenuProps = {
  entries: EditMenuEntry[]
  isVisible: boolean
  onClose: () => void
  /** The sheet has gone: time for what an entry opens. */
  onHidden: () => void
}

/** A sheet with what can be done with a report. */
export const EditMenu = ({ entries, ...sheet }: EditMenuProps) => (
  <MenuSheet
    {...sheet}
    labelKey={TEXT.EDIT}
    entries={entries.map(({ titleKey, ...entry }) => ({ ...entry, textKey: TEXT[titleKey] }))}
  />
)

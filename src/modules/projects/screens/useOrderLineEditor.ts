import { useState } from 'react'
import type { OrderLine } from '@/modules/invoices/store/records'
import { isShown } from '@/navigation/isShown'
import { getState } from '@/store/handle'
import { useAppSelector } from '@/store/hooks'
import { runAction } from '@/store/watch'
import { trackClick } from '@/utils/analytics'
import { ProjectActions } from '../store/projectActions'
import {
  getIsStandardReinvoicing,
  getProjectDetails,
  selectAreSettingsRead,
} from '../store/projectSelectors'

const trackEditor = () => trackClick({ label: 'new_orderline', action: 'new_orderline_start' })

/** The sheet in which a line of the open project is added, changed or deleted. */
export function useOrderLineEditor() {
  const { isFixedPrice, isInternal } = useAppSelector(getProjectDetails) ?? {}
  const isReinvoicing = useAppSelector(getIsStandardReinvoicing)
  const [editor, setEditor] = useState<{ isOpen: boolean; line?: OrderLine }>({ isOpen: false })
  const [isWaiting, setWaiting] = useState(false)
  const isProjectChargeable = !isFixedPrice && !isInternal && isReinvoicing

  const open = (line?: OrderLine) => {
    trackEditor()
    setEditor({ isOpen: true, line })
  }
  return {
    ...editor,
    isWaiting,
    isProjectChargeable,
    open,
    /** Without the company's settings nobody knows whether the line is billed: it waits for them. */
    openNew: async () => {
      if (!selectAreSettingsRead(getState())) {
        setWaiting(true)
        const areRead = await runAction(ProjectActions.initializeProjectModule())
        setWaiting(false)
        if (!areRead || !isShown('ProjectDetailsScreen')) return
      }
      open()
    },
    close: () => {
      trackEditor()
      setEditor({ isOpen: false })
    },
    save: (line: OrderLine) =>
      runAction(
        line.id
          ? ProjectActions.requestUpdateOrderLine(line)
          : ProjectActions.requestAddOrderLine(line, isProjectChargeable),
      ),
  }
}

import { useState } from 'react'
import type { OrderLine } from '@/modules/invoices/store/records'
import { isShown } from '@/navigation/isShown'
import { getState } from '@/store/handle'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { runAction } from '@/store/watch'
import { trackClick } from '@/utils/analytics'
import { useProject } from '../components/useProject'
import { ProjectActions } from '../store/projectActions'
import { ORDERLINES_COUNT_PER_REQUEST } from '../store/projectConstants'
import {
  getIsStandardReinvoicing,
  getOrderLines,
  getProjectDetails,
  selectAreSettingsRead,
  selectOrderLinesFrom,
} from '../store/projectSelectors'

const trackEditor = () => trackClick({ label: 'new_orderline', action: 'new_orderline_start' })

/** What is done with the lines of the open project, and the sheet in which they are edited. */
export function useOrderLines() {
  const dispatch = useAppDispatch()
  const project = useProject(getProjectDetails)
  const isReinvoicing = useAppSelector(getIsStandardReinvoicing)
  const [editor, setEditor] = useState<{ isOpen: boolean; line?: OrderLine }>({ isOpen: false })
  const [isWaiting, setWaiting] = useState(false)
  const isProjectChargeable = !project?.isFixedPrice && !project?.isInternal && isReinvoicing

  const open = (line?: OrderLine) => {
    trackEditor()
    setEditor({ isOpen: true, line })
  }
  return {
    values: useProject(getOrderLines),
    editor,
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
    remove: ({ id }: Pick<OrderLine, 'id'>) => runAction(ProjectActions.requestDeleteOrderLine(id)),
    showMore: () => {
      if (!project) return
      const from = selectOrderLinesFrom(getState())
      dispatch(ProjectActions.requestOrderLines(project.id, from, ORDERLINES_COUNT_PER_REQUEST))
    },
  }
}

import { useState } from 'react'
import { askFirst } from '@/api/askFirst'
import { useActOnce } from '@/design-system/useActOnce'
import { TEXT, type TextEntry } from '@/i18n/texts'
import { useAppDispatch } from '@/store/hooks'
import { readAgain } from '../store/readAgain'
import { travelsAndExpensesThunks as thunks } from '../store/travelsAndExpensesThunks'
import type { TypeOfRow } from './getAvatarForRow'

type Line = { id: number; typeOfRow: TypeOfRow; travelExpenseId: number }

const QUESTIONS: Record<TypeOfRow, TextEntry> = {
  cost: TEXT.WARNING_CONFIRM_DELETE_COST,
  mileage: TEXT.WARNING_CONFIRM_DELETE_MILEAGE,
  perDiem: TEXT.WARNING_CONFIRM_DELETE_PER_DIEM,
  accommodation: TEXT.WARNING_CONFIRM_DELETE_ACCOMMODATION,
}

const deletionOf = ({ id, typeOfRow, travelExpenseId }: Line) =>
  ({
    cost: () => thunks.deleteCostRow({ costId: id, travelExpenseId }),
    mileage: () => thunks.deleteMileageRow({ mileageId: id, travelExpenseId }),
    perDiem: () => thunks.deletePerDiemRow({ travelExpenseId }),
    accommodation: () => thunks.deleteAccommodationRow({ accommodationId: id, travelExpenseId }),
  })[typeOfRow]()

/** Deletes a line of a report once its user has said so, and reads the report again. */
export function useDeleteRow(line: Line) {
  const dispatch = useAppDispatch()
  const { id, typeOfRow, travelExpenseId } = line
  const [isLeaving, setLeaving] = useState(false)
  const remove = useActOnce(async () => {
    setLeaving(true)
    const { meta } = await dispatch(deletionOf(line) as ReturnType<typeof thunks.deleteCostRow>)
    if (meta.requestStatus === 'fulfilled') readAgain(travelExpenseId)
    else setLeaving(false)
  })
  return {
    /** Until the service has answered. */
    isLeaving,
    deleteAction: () => {
      // All days go together, whatever their ids.
      if (id || typeOfRow === 'perDiem') askFirst(QUESTIONS[typeOfRow], remove)
    },
  }
}

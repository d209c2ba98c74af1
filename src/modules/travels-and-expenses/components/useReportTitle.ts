import { useState } from 'react'
import { useTranslate } from '@/i18n/useTranslate'
import type { TravelExpense } from '../store/records'
import { getTitle } from '../store/reportCard'
import { useReportChange } from './useReportChange'

/** What a report is called, and the way to call it something else. */
export function useReportTitle(report: TravelExpense, isLoading: boolean) {
  const translate = useTranslate()
  const change = useReportChange(report.id)
  const title = getTitle(
    report,
    translate('MISSING_COST_CATEGORY'),
    translate('MISSING_DESTINATION'),
  )
  // A travel goes by its destination. Until it is read again, its user sees what they have saved.
  const [saved, setSaved] = useState<string>()
  if (isLoading && saved !== undefined) setSaved(undefined)

  const saveTitle = async (newTitle: string) => {
    const isSaved = await change({ title: newTitle })
    if (isSaved) setSaved(newTitle)
    return isSaved
  }
  return { title: saved ?? title, saveTitle }
}

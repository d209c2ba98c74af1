import { useState } from 'react'
import { downloadPDF } from '@/api/downloadPDF'
import { useTranslate } from '@/i18n/useTranslate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'

export type PayslipDocument = {
  /** A payslip's id, or 0 for a year's compilation. */
  id: number
  /** Below the service's address. */
  path: string
  /** Also the file's name. */
  title: string
}

/** Documents are looked at in the app, where the lock hides them, and saved from there. */
export function usePayslipDocuments() {
  const translate = useTranslate()
  const language = useAppSelector(getLanguage)
  const [downloading, setDownloading] = useState<number>()
  // Stays while the viewer slides away.
  const [viewed, setViewed] = useState<PayslipDocument>()
  const [isViewing, setViewing] = useState(false)

  const download = async ({ id, path, title }: PayslipDocument) => {
    setDownloading(id)
    await downloadPDF(path, title, translate('PAYSLIP_DOWNLOADED_PDF_DESCRIPTION'), language)
    setDownloading(undefined)
  }
  const open = (document: PayslipDocument) => {
    setViewed(document)
    setViewing(true)
  }
  return { downloading, viewed, isViewing, open, download, close: () => setViewing(false) }
}

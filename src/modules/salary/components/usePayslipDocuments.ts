import { useState } from 'react'
import { downloadPDF } from '@/api/downloadPDF'
import { useTranslate } from '@/i18n/useTranslate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { device } from '@/platform/device'
import { useAppSelector } from '@/store/hooks'

export type PayslipDocument = {
  /** A payslip's id, or 0 for a year's compilation. */
  id: number
  /** Below the service's address. */
  path: string
  /** Also the file's name. */
  title: string
}

/** An iPhone opens a document as soon as it has it; elsewhere it is looked at before it is saved. */
export function usePayslipDocuments() {
  const translate = useTranslate()
  const language = useAppSelector(getLanguage)
  const [downloading, setDownloading] = useState<number>()
  // Stays while the viewer slides away.
  const [viewed, setViewed] = useState<PayslipDocument>()
  const [isViewing, setViewing] = useState(false)

  const download = async ({ path, title }: PayslipDocument, marked = 0) => {
    setDownloading(marked)
    await downloadPDF(path, title, translate('PAYSLIP_DOWNLOADED_PDF_DESCRIPTION'), language)
    setDownloading(undefined)
  }
  const open = (document: PayslipDocument) => {
    if (device.platform === 'ios') void download(document, document.id)
    else {
      setViewed(document)
      setViewing(true)
    }
  }
  return { downloading, viewed, isViewing, open, download, close: () => setViewing(false) }
}

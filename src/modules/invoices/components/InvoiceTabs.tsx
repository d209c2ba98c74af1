import { SegmentedButton } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { useTranslate } from '@/i18n/useTranslate'
import type { Invoice } from '../store/records'
import { InvoiceHistory } from './InvoiceHistory'
import { OrderLinesScreen } from './OrderLinesScreen'

/** The invoice's lines and its payments. */
export function InvoiceTabs({ invoice }: { invoice: Invoice }) {
  const translate = useTranslate()
  const [isHistory, setHistory] = useState(false)
  return (
    <>
      <SegmentedButton
        options={[
          { label: translate('ORDER_LINES'), value: false },
          { label: translate('HISTORY'), value: true },
        ]}
        selectedValue={isHistory}
        onValueChange={setHistory}
      />
      {isHistory ? <InvoiceHistory invoice={invoice} /> : <OrderLinesScreen invoice={invoice} />}
    </>
  )
}

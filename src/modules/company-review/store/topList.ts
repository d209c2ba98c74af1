import type { ReportRenderResult } from './requests'

export type TopListEntry = { name: string; value: number }

/** Reads a report of the best customers, products or projects, in its order. */
export function formatTopOneHundredReportResults(report?: ReportRenderResult): TopListEntry[] {
  const { rowHeaders, tableContent } = report?.result ?? {}
  let row = 0
  return (
    (rowHeaders?.[0]?.children ?? [])
      .flatMap(({ formatted, leafCount = 1 }) => {
        if (!formatted) return []
        const entry = {
          name: formatted,
          value: Number(tableContent?.[row]?.[0]?.value?.value) || 0,
        }
        row += leafCount
        return entry
      })
      // All others together, and the sum.
      .slice(0, -2)
  )
}

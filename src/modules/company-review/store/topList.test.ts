import { formatTopOneHundredReportResults } from './topList'

const rows = (...values: number[]) => values.map(value => [{ value: { type: 'NUMBER', value } }])
const labels = (...children: { formatted: string; leafCount?: number }[]) => [{ children }]

test('a label that spans several rows pushes the next ones down, and the last two are sums', () => {
  const rowHeaders = labels(
    { formatted: 'A', leafCount: 1 },
    { formatted: 'B', leafCount: 3 },
    { formatted: '' },
    { formatted: 'C' },
    { formatted: 'Others' },
    { formatted: 'Sum' },
  )
  const tableContent = rows(10, 20, 21, 22, 40, 50, 60)
  expect(formatTopOneHundredReportResults({ result: { rowHeaders, tableContent } })).toEqual([
    { name: 'A', value: 10 },
    { name: 'B', value: 20 },
    { name: 'C', value: 40 },
  ])
  expect(formatTopOneHundredReportResults({ result: { rowHeaders } })).toMatchObject([
    { value: 0 },
    { value: 0 },
    { value: 0 },
  ])
})

test.each([
  undefined,
  { result: {} },
  { result: { rowHeaders: [], tableContent: [] } },
  { result: { rowHeaders: labels({ formatted: 'Others' }, { formatted: 'Sum' }) } },
])('%j is an empty list', report => {
  expect(formatTopOneHundredReportResults(report)).toEqual([])
})

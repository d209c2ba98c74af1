import { ledgoraApi } from '@/api/client'
import { isErrorResponse, isGatewayFailure } from '@/api/failures'
import { HttpStatus } from '@/api/httpStatus'
import { sendOnce } from '@/api/sendOnce'
import type { ApiEnvelope } from '@/api/types'
import type { TravelExpense } from '@/modules/travels-and-expenses/store/records'
import { getTravelExpenseItem } from '@/modules/travels-and-expenses/store/requests'
import { isAlike } from './isAlike'
import type { Telling } from './unsettledSaves'

type LineKind = 'mileageAllowance' | 'cost'
export type Line = { kind: LineKind; id: number }

const LISTS = { mileageAllowance: 'mileageAllowances', cost: 'costs' } as const

const linesOf = (report: TravelExpense): Line[] =>
  (['mileageAllowance', 'cost'] as const).flatMap(kind =>
    (report[LISTS[kind]] ?? []).map(({ id }) => ({ kind, id })),
  )

/** The service itself has said no, so that nothing was carried out. */
export const isRefused = (failure: unknown) =>
  isErrorResponse(failure) && !isGatewayFailure(failure)

/** Writing or deleting the same twice does no harm, so it is sent again when its answer is lost. */
export async function insist(wish: unknown[], request: () => Promise<unknown>) {
  const send = async () => {
    await request()
    return true
  }
  await sendOnce(wish, send, send)
}

export const removeLine = ({ kind, id }: Line, telling: Telling = {}) =>
  insist(['delete', kind, id], () =>
    ledgoraApi.delete({
      url: `travelExpense/${kind}`,
      id,
      successStatus: HttpStatus.NOT_FOUND,
      ...telling,
    }),
  )

/** With the lines that belong to its trips, which the reports' own screens leave out. */
export async function readWholeReport(id: number, telling: Telling = {}): Promise<TravelExpense> {
  const report = await getTravelExpenseItem(id, telling)
  if (!report) throw new Error('The service gave no report')
  return report
}

/**
 * Puts the lines of one save on a report, each once, and takes them off again should it fail. `before` is
 * the report as it was: what looks like a new line and stood there already is another one.
 */
export function newLines(before: TravelExpense) {
  const known = linesOf(before)
  const made: Line[] = []
  /** On its way, or lost there. */
  let sent: { kind: LineKind; data: object; isLookedFor?: boolean } | undefined

  const findSent = async (telling?: Telling) => {
    if (!sent) return
    const { kind, data } = sent
    const lines: { id: number }[] = (await readWholeReport(before.id, telling))[LISTS[kind]] ?? []
    return lines.find(
      line =>
        isAlike(line, data) && !known.some(other => other.kind === kind && other.id === line.id),
    )
  }
  const keep = (line: Line) => {
    made.push(line)
    known.push(line)
    sent = undefined
  }

  const create = async (kind: LineKind, content: object) => {
    const data = { travelExpense: { id: before.id }, ...content }
    sent = { kind, data }
    try {
      const { id } = await sendOnce(
        [kind, data],
        async () => {
          const url = `travelExpense/${kind}`
          const { value } = await ledgoraApi.post<ApiEnvelope<{ url?: string }>>({ url, data })
          const madeId = Number(value?.url?.split('/').at(-1))
          if (!madeId) throw new Error('The service tells no id of a new line')
          return { id: madeId }
        },
        findSent,
      )
      keep({ kind, id })
      return id
    } catch (failure) {
      if (isRefused(failure)) sent = undefined
      throw failure
    }
  }

  /** Tells whether they are gone for good: one that was cut off may still come to be. */
  const removeAll = async (telling: Telling) => {
    const found = await findSent(telling)
    if (found && sent) keep({ kind: sent.kind, id: found.id })
    for (let line = made.at(-1); line; line = made.at(-1)) {
      await removeLine(line, telling)
      made.pop()
    }
    if (!sent || sent.isLookedFor) return true
    sent.isLookedFor = true
    return false
  }

  return { create, removeAll }
}

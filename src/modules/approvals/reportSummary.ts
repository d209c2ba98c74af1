import type { TravelExpense } from '@/modules/travels-and-expenses/store/records'

/** What a report is about in a few words: a travel by its details, expenses by the first of them. */
export function reportSummary({ travelDetails, costs }: TravelExpense) {
  if (travelDetails) {
    const { destination, purpose, departureDate } = travelDetails
    return { title: destination, purpose, date: departureDate }
  }
  const [cost] = costs ?? []
  return { title: cost?.costCategory?.description, purpose: cost?.comments, date: cost?.date }
}

/** What somebody waits for: an answer, the script of a screen, a document. */
const urgent = new Set<Promise<unknown>>()

/** Lets whatever is only fetched ahead wait for this. */
export function urgently<Result>(work: Promise<Result>): Promise<Result> {
  urgent.add(work)
  const end = () => urgent.delete(work)
  work.then(end, end)
  return work
}

/** Resolves once nobody waits for anything. */
export async function nothingUrgent() {
  while (urgent.size) await Promise.allSettled(urgent)
}

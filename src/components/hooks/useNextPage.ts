import { useRef } from 'react'

/**
 * For the `onEndReached` of a list that the store reads page by page. It asks for one page at a time,
 * for a failed one again at the next call, and for no more after a page that brought nothing new:
 *
 *     onEndReached={useNextPage(projects, () => runAction(ProjectActions.requestProjects()))}
 *
 * `read` tells whether the page could be read. The reducer appends it by `withPage`, and moves on only
 * after a success. A reader that leaves rows out goes on by itself until a page has some to show.
 * The rows of another search or filter begin with another one, and count as another list.
 */
export function useNextPage(rows: readonly unknown[], read: () => Promise<boolean>) {
  const isReading = useRef(false)
  const asked = useRef<readonly unknown[]>(undefined)

  const readNext = async () => {
    const isAtEnd = asked.current?.length === rows.length && asked.current[0] === rows[0]
    if (isReading.current || isAtEnd) return
    isReading.current = true
    const succeeded = await read()
    isReading.current = false
    if (succeeded) asked.current = rows
  }
  return () => void readNext()
}

import { useEffect, useEffectEvent, useState } from 'react'
import { useNextPage } from '@/components/hooks/useNextPage'
import { useOutcome } from '@/components/hooks/useOutcome'
import { useReopening } from '@/navigation/reopening'
import { getState } from '@/store/handle'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { selectProjectListFilterHistory } from '@/store/searchHistorySelectors'
import { runAction } from '@/store/watch'
import { searchHeld } from '@/utils/searchHeld'
import { removeSpecialCharacters, removeWhiteSpaces } from '@/utils/texts'
import { ProjectActions } from '../store/projectActions'
import { getProjectsList, getProjectsListSearchResult } from '../store/projectSelectors'
import type { ProjectListItem } from '../store/records'

const NAMES = {
  names: ({ displayName, customer }: ProjectListItem) => [displayName, customer?.name],
}

/** The company's projects, or the user's own: page by page, or as the search finds them. */
export function useProjects() {
  const dispatch = useAppDispatch()
  const values = useAppSelector(getProjectsList)
  const found = useAppSelector(getProjectsListSearchResult)
  const [isOwn, setOwn] = useState(
    () => selectProjectListFilterHistory(getState()) === 'My projects',
  )
  const [text, setText] = useState('')
  const list = useOutcome(true)
  const search = useOutcome()
  const readNext = useNextPage(values, () => runAction(ProjectActions.requestProjects()))

  const read = (isOnlyOwn = isOwn) => {
    const reading = runAction(ProjectActions.initializeProjectsList(isOnlyOwn, text))
    list.follow(reading)
    if (text) search.follow(reading)
  }
  const open = useEffectEvent(() => {
    read()
    dispatch(ProjectActions.initializeProjectModule())
  })
  useEffect(() => open(), [])
  useReopening(read)

  const { isRunning, hasFailed } = text ? search : list
  return {
    projects: text ? found : values,
    isReading: isRunning,
    hasFailed,
    isOwn,
    text,
    read: () => read(),
    readNext: text ? undefined : readNext,
    choose: (isOnlyOwn: boolean) => {
      if (isOnlyOwn === isOwn) return
      setOwn(isOnlyOwn)
      read(isOnlyOwn)
    },
    /** Whatever the list holds is found at once; the service is asked for the rest. */
    search: (typed: string) => {
      const wanted = removeWhiteSpaces(removeSpecialCharacters(typed)).toLowerCase()
      if (wanted === text) return
      setText(wanted)
      if (!wanted) return
      const held = searchHeld(getProjectsList(getState()), wanted, NAMES)
      if (held.length) dispatch(ProjectActions.requestProjectsSearchDone(held))
      search.follow(held.length > 0 || runAction(ProjectActions.requestSearchProjects(wanted)))
    },
  }
}

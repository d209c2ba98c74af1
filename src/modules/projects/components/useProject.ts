import { createContext, useContext } from 'react'
import { useAppSelector } from '@/store/hooks'
import type { RootState } from '@/store/rootReducer'
import { withOpenProject } from '../store/projectSelectors'

/** The project that a page is about. */
export const ProjectContext = createContext<number | undefined>(undefined)

/** Reads what a selector of the open project tells of the page's own, also while another one lies above. */
export function useProject<Result>(selector: (state: RootState) => Result) {
  const id = useContext(ProjectContext)
  return useAppSelector(state => selector(withOpenProject(state, id)))
}

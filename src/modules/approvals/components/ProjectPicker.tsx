import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useNextPage } from '@/components/hooks/useNextPage'
import { PROJECT_LIST_ELEMENTS_COUNT_PER_REQUEST } from '@/modules/projects/store/projectConstants'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { runAction } from '@/store/watch'
import { getSanitizedText } from '@/utils/texts'
import {
  requestChangeProject,
  requestProjects,
  requestProjectsSearch,
} from '../store/voucherApprovalActions'
import { selectVoucherApproval } from '../store/voucherApprovalSelectors'
import { DimensionPicker, type Move } from './DimensionPicker'

export function ProjectPicker(move: Move) {
  const dispatch = useAppDispatch()
  const {
    projects,
    searchedProjects,
    isLoadingProjects,
    haveProjectsFailed,
    hasProjectSearchFailed,
  } = useAppSelector(selectVoucherApproval)
  const { project, department } = move.posting
  const [text, setText] = useState('')
  const nextOffset = useRef(0)

  const readPage = async (from: number) => {
    const count = PROJECT_LIST_ELEMENTS_COUNT_PER_REQUEST
    const succeeded = await runAction(requestProjects(from, count, from === 0))
    if (succeeded) nextOffset.current = from + count
    return succeeded
  }
  const loadMoreProjects = useNextPage(projects, () => readPage(nextOffset.current))

  const initialProjectsLoad = useEffectEvent(() => {
    nextOffset.current = 0
    void readPage(0)
  })
  useEffect(() => {
    if (move.isVisible) initialProjectsLoad()
  }, [move.isVisible])

  const handleProjectsSearch = (typed: string) => {
    const wanted = getSanitizedText(typed).toLowerCase()
    setText(wanted)
    if (wanted) dispatch(requestProjectsSearch(wanted))
  }
  return (
    <DimensionPicker
      {...move}
      options={text ? searchedProjects : projects}
      selected={projects.find(({ id }) => id === project?.id)}
      fetching={isLoadingProjects}
      searchedTextShouldBeInLabel={false}
      onUserSearch={handleProjectsSearch}
      onEndReached={text ? undefined : loadMoreProjects}
      onRetry={
        (text ? hasProjectSearchFailed : haveProjectsFailed)
          ? () => void (text ? dispatch(requestProjectsSearch(text)) : readPage(0))
          : undefined
      }
      forAllText="VOUCHER_APPROVAL_CHANGE_PROJECT"
      warning="VOUCHER_APPROVAL_PROJECT_INFO"
      managerOf={({ projectManager }) => projectManager}
      otherManager={department?.departmentManager}
      request={requestChangeProject}
    />
  )
}

import { Keyboard } from 'react-native'
import { SearchableSelect } from '@/components/inputs/SearchableSelect'
import { useTranslate } from '@/i18n/useTranslate'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import type { ProjectOrOrderOption } from '../store/records'
import {
  selectIsLoading,
  selectIsLoadingTravelExpenseItem,
  selectProjectsAndOrders,
  selectTravelHistoryProjectsForCurrentEmployee,
} from '../store/travelsAndExpensesSelectors'
import { travelsAndExpensesThunks } from '../store/travelsAndExpensesThunks'

const { requestOrderAndProjectList } = travelsAndExpensesThunks

type ProjectSelectProps = {
  value?: ProjectOrOrderOption
  isReadOnly: boolean
  onSelect: (option?: ProjectOrOrderOption) => void
}

/** What a report is charged to: a project, an order or nothing. */
export function ProjectSelect(props: ProjectSelectProps) {
  const translate = useTranslate()
  const dispatch = useAppDispatch()
  const options = useAppSelector(selectProjectsAndOrders)
  const history = useAppSelector(selectTravelHistoryProjectsForCurrentEmployee)
  const isLoading = useAppSelector(selectIsLoading)
  const readMissing = () => {
    Keyboard.dismiss()
    return (
      options.length > 0 ||
      dispatch(requestOrderAndProjectList()).then(requestOrderAndProjectList.fulfilled.match)
    )
  }
  return (
    <SearchableSelect
      {...props}
      testID="ProjectSelect"
      label={translate('PROJECT_AND_ORDER')}
      options={options}
      history={history}
      keyExtractor={({ id }) => String(id)}
      labelExtractor={({ displayName }) => displayName ?? ''}
      valueExtractor={({ id }) => id}
      renderNoSelection
      isLoading={isLoading}
      fetching={useAppSelector(selectIsLoadingTravelExpenseItem)}
      onSelectOpen={readMissing}
    />
  )
}

import { Header, useThemedColors } from '@ldg/loomwright-shared'
import { type NavigationProp, useIsFocused, useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useOutcome } from '@/components/hooks/useOutcome'
import { useReading } from '@/components/hooks/useReading'
import { useSelection } from '@/components/hooks/useSelection'
import { SearchHeader } from '@/components/inputs/SearchHeader'
import { FailedState } from '@/components/layout/FailedState'
import { FoundList } from '@/components/layout/FoundList'
import { Notice } from '@/components/layout/Notice'
import { FallbackLoader } from '@/components/media/FallbackLoader'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { setApprovalModuleLastTab } from '@/modules/profile/store/settingsActions'
import type { TravelExpense } from '@/modules/travels-and-expenses/store/records'
import { useReopening } from '@/navigation/reopening'
import type { TravelExpenseApprovalRoutes } from '@/navigation/routes'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { searchHeld } from '@/utils/searchHeld'
import { ApproveButton } from '../components/ApproveButton'
import { ReportRow } from '../components/ReportRow'
import { reportSummary } from '../reportSummary'
import {
  approvalsActions,
  selectHasListFailed,
  selectIsApprovalModalLoading,
  selectIsApproving,
  selectIsTravelsAndExpensesToApproveLoading,
  selectTravelsAndExpensesToApprove,
} from '../store/approvalsSlice'
import { approvalsThunks } from '../store/approvalsThunks'
import { LoadingStatus } from '../store/loadingStatus'

const { approveTravelExpenseList, requestTravelsAndExpensesList } = approvalsThunks

/** What colleagues have delivered in the last year: searched, opened, and several approved at once. */
export function TravelExpenseApprovalScreen() {
  const dispatch = useAppDispatch()
  const { background } = useThemedColors()
  const reports = useAppSelector(selectTravelsAndExpensesToApprove)
  const request = () =>
    dispatch(requestTravelsAndExpensesList()).then(requestTravelsAndExpensesList.fulfilled.match)
  const { isReading, read } = useReading(request)
  const reopening = useOutcome()
  const isListLoading = useAppSelector(selectIsTravelsAndExpensesToApproveLoading)
  const isLoading = isReading || (isListLoading && !reopening.isRunning)
  const isApproving = useAppSelector(selectIsApproving)
  const { selected, toggle, clear } = useSelection(reports)

  // Without the loader, which would take the text that is searched for.
  useReopening(() => reopening.follow(request()))
  useEffect(() => void dispatch(setApprovalModuleLastTab('TravelExpenseApprovals')), [dispatch])

  const approve = async () => {
    clear()
    const answer = await dispatch(approveTravelExpenseList(selected))
    if (approveTravelExpenseList.fulfilled.match(answer)) void request()
  }

  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      {isLoading ? (
        <FallbackLoader />
      ) : (
        <Reports reports={reports} selected={selected} onSelect={toggle} onRefresh={read} />
      )}
      {selected.length > 0 && !isLoading && (
        <ApproveButton count={selected.length} disabled={isApproving} onPress={approve} />
      )}
      <Confirmation isLoading={isLoading} />
    </View>
  )
}

type ReportsProps = {
  reports: TravelExpense[]
  selected: number[]
  onSelect: (report: TravelExpense) => void
  onRefresh: () => void
}

/** A single letter finds nearly everything. */
const SHORTEST_SEARCH = 2

/** The list as it was read last. A new one begins with an empty search. */
function Reports({ reports, selected, onSelect, onRefresh }: ReportsProps) {
  const translate = useTranslate()
  const { navigate } = useNavigation<NavigationProp<TravelExpenseApprovalRoutes>>()
  const hasFailed = useAppSelector(selectHasListFailed)
  const [text, setText] = useState('')
  return (
    <>
      <SearchHeader
        testID="search"
        header={<Header title={translate('MODULE_TRAVELS_AND_EXPENSES')} />}
        onSearch={setText}
      />
      {reports.length > 0 ? (
        <FoundList
          items={text.length < SHORTEST_SEARCH ? reports : search(reports, text)}
          searched={text}
          isLoading={false}
          onRefresh={onRefresh}
          picture="empty_state_project"
          renderItem={report => (
            <ReportRow
              report={report}
              isSelected={selected.includes(report.id)}
              onOpen={() =>
                navigate('TravelExpenseApprovalsDetailsScreen', { travelExpense: report })
              }
              onSelect={() => onSelect(report)}
            />
          )}
        />
      ) : hasFailed ? (
        <FailedState onRefresh={onRefresh} />
      ) : (
        <Notice
          picture="approvals_empty_state"
          title={TEXT.NOTHING_TO_APPROVE}
          text={TEXT.TIME_TO_RELAX}
        />
      )}
    </>
  )
}

const search = (reports: TravelExpense[], text: string) =>
  searchHeld(reports, text, {
    names: report => {
      const { title, purpose } = reportSummary(report)
      const { number, project, employee } = report
      return [
        `${number} - ${title ?? ''}`,
        purpose,
        project?.displayName,
        `${employee?.firstName ?? ''} ${employee?.lastName ?? ''}`,
      ]
    },
    figures: report => [report.amount, reportSummary(report).date],
  })

/** Says that reports were approved, here or on their own screen, once the list is there without them. */
function Confirmation({ isLoading }: { isLoading: boolean }) {
  const dispatch = useAppDispatch()
  const isFocused = useIsFocused()
  const status = useAppSelector(selectIsApprovalModalLoading)
  const [wasLoading, setWasLoading] = useState(isLoading)
  const [isDue, setDue] = useState(false)
  if (wasLoading !== isLoading) {
    setWasLoading(isLoading)
    if (!isLoading && status === LoadingStatus.Success) setDue(true)
  }
  return (
    <ConfirmModal
      visible={isDue && isFocused}
      message={TEXT.STATE_APPROVED_SINGLE}
      onShow={() => {
        setDue(false)
        dispatch(approvalsActions.resetApprovalsState())
      }}
    />
  )
}

const styles = StyleSheet.create({ screen: { flex: 1 } })

import { FONT_SIZE, FONT_WEIGHT, Header, SPACING } from '@ldg/loomwright-shared'
import { FlatList, StyleSheet, View } from 'react-native'
import { FailedState } from '@/components/layout/FailedState'
import { Motion } from '@/components/layout/Motion'
import { PullToRefresh } from '@/components/layout/PullToRefresh'
import { Text } from '@/components/layout/Text'
import { FallbackLoader } from '@/components/media/FallbackLoader'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { feedbackThunks } from '@/modules/profile/store/feedbackThunks'
import { getEmployeeId, getFirstName, getLastName } from '@/modules/session/store/sessionSelectors'
import { useScript } from '@/navigation/fetchAhead'
import { useReopening } from '@/navigation/reopening'
import { fetchPdfReader } from '@/platform/pdfReader'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { PayslipEmptyPlaceholder } from '../components/PayslipEmptyPlaceholder'
import { PayslipEntry } from '../components/PayslipEntry'
import { PayslipViewer } from '../components/PayslipViewer'
import { PeriodPicker } from '../components/PeriodPicker'
import { usePayslipDocuments } from '../components/usePayslipDocuments'
import { usePayslips } from '../components/usePayslips'
import { WageCompilation } from '../components/WageCompilation'
import type { WageCompilation as Compilation } from '../store/payslipSlice'

const YEARS = 11

const generateSelectableItems = (thisYear: number) =>
  Array.from({ length: YEARS }, (_, index) => thisYear - index)

const NO_WAGES: Compilation = {
  vacationPayBasis: 0,
  wagesAmount: 0,
  expensesAmount: 0,
  deductionsAmount: 0,
  mandatoryTaxDeductionsAmount: 0,
}

/** The employee's payslips of a year, and what they come to. */
export function PayslipScreen() {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const { background, title } = useOldThemedColors()
  const { year, thisYear, data, isLoading, hasFailed, chooseYear, readAgain, beginAgain } =
    usePayslips()
  const { downloading, viewed, isViewing, open, download, close } = usePayslipDocuments()
  const compilation = useCompilation(year)
  useReopening(beginAgain)
  useScript(fetchPdfReader)

  const payslips = isLoading ? [] : (data?.payslips ?? [])
  const period = (
    <PeriodPicker year={year} data={generateSelectableItems(thisYear)} onYearSelect={chooseYear} />
  )
  const closeViewer = () => {
    close()
    void dispatch(feedbackThunks.requestFeedback())
  }

  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <Header title={translate('PAYSLIP_TITLE')} />
      {hasFailed && !isLoading && !data ? (
        <>
          {period}
          <FailedState onRefresh={readAgain} />
        </>
      ) : (
        <FlatList
          data={payslips}
          keyExtractor={({ id }) => `payslip-${id}`}
          renderItem={({ item }) => (
            <PayslipEntry
              payslip={item}
              isDownloading={downloading === item.id}
              onPayslipPress={(id, name) =>
                open({ id, path: `salary/payslip/${id}/pdf`, title: name })
              }
            />
          )}
          ListHeaderComponent={
            <>
              {period}
              {isLoading ? (
                <FallbackLoader style={styles.loader} />
              ) : (
                <WageCompilation
                  wageCompilation={data?.wageCompilation ?? NO_WAGES}
                  year={year}
                  isDownloading={downloading === 0}
                  onWageCompilationPress={() => open(compilation)}
                />
              )}
              {payslips.length > 0 && (
                <Motion kind="slideInUp">
                  <Text
                    role="heading"
                    textKey={TEXT.PAYSLIPS}
                    style={[styles.title, { color: title }]}
                  />
                </Motion>
              )}
            </>
          }
          ListEmptyComponent={isLoading ? undefined : PayslipEmptyPlaceholder}
          refreshControl={<PullToRefresh refreshing={false} onRefresh={readAgain} />}
        />
      )}
      <PayslipViewer
        isVisible={isViewing}
        document={viewed}
        onDownload={download}
        onClose={closeViewer}
      />
    </View>
  )
}

/** The document of a year's compilation. */
function useCompilation(year: number) {
  const employeeId = useAppSelector(getEmployeeId)
  const names = [useAppSelector(getFirstName), useAppSelector(getLastName)]
  return {
    id: 0,
    path: `salary/compilation/pdf?employeeId=${employeeId}&year=${year}`,
    title: [useTranslate()('WAGE_COMPILATION'), ...names, year].join(' '),
  }
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  loader: { height: 100 },
  title: {
    marginHorizontal: SPACING.MD,
    marginVertical: SPACING.SM,
    fontSize: FONT_SIZE.MD,
    fontWeight: FONT_WEIGHT.MEDIUM,
  },
})

import { Icon, ICONS, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { RowWithIcon } from '@/components/rows/RowWithIcon'
import { Base } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { selectHasProjectInfoAccess } from '@/modules/session/store/permissionsReducer'
import type { TravelExpense } from '@/modules/travels-and-expenses/store/records'
import { useAppSelector } from '@/store/hooks'
import { getListDisplayDate } from '@/utils/dates'
import { reportSummary } from '../reportSummary'
import { InfoCard } from './InfoCard'

type ApprovalListHeaderProps = { travelExpense: TravelExpense; onShowReceipt: () => void }

/** What the report is for, and the way to its receipts. */
export function ApprovalListHeader({ travelExpense, onShowReceipt }: ApprovalListHeaderProps) {
  const translate = useTranslate()
  const { icon } = useThemedColors()
  const maySeeProjects = useAppSelector(selectHasProjectInfoAccess)
  const { project, travelDetails } = travelExpense
  const { purpose, date } = reportSummary(travelExpense)
  return (
    <View style={styles.header}>
      <InfoCard>
        {maySeeProjects && (
          <>
            <InfoCard.Item
              title={translate('PROJECT')}
              subtitle={project?.displayName ?? translate('NO_PROJECT_ASSIGNED')}
              icon={look => <ICONS.BusinessCenterIcon {...look} />}
            />
            <InfoCard.Separator />
          </>
        )}
        <InfoCard.Item
          title={translate('DATE')}
          subtitle={date && getListDisplayDate(date)}
          icon={look => <ICONS.CalendarIcon {...look} />}
        />
        <InfoCard.Separator />
        <InfoCard.Item
          title={translate('COMMENT')}
          subtitle={purpose || (travelDetails && translate('MISSING_PURPOSE'))}
          icon={look => <ICONS.ChatIcon {...look} />}
        />
      </InfoCard>
      <RowWithIcon
        labelKey={TEXT.MENU_ITEM_SHOW_ATTACHMENTS}
        svgIcon={<Icon iconType="AttachFileIcon" fill={icon} />}
        onPress={onShowReceipt}
      />
    </View>
  )
}

const styles = StyleSheet.create({ header: { rowGap: Base.spacing.xs } })

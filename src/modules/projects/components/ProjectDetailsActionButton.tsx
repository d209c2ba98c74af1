import { ICON_SIZE, PALETTE, scale } from '@ldg/loomwright-shared'
import { ActivityIndicator } from 'react-native'
import { decorative } from '@/components/access/decorative'
import { ActionButton } from '@/components/buttons/ActionButton'
import { Icon } from '@/components/media/Icon'
import { Colors } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import type { TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import {
  selectHasProjectControlSchemasRole,
  selectHasTimesheetModuleAccess,
} from '@/modules/session/store/permissionsReducer'
import { BuildTimesheetActionButtonsStyles } from '@/modules/timesheet/components/TimesheetActionButtons'
import { useAppSelector } from '@/store/hooks'
import { calculateShadows } from '@/utils/shadows'
import { USER_ACCESS } from '../store/projectConstants'
import { getUserAccess } from '../store/projectSelectors'
import { useProject } from './useProject'

type ProjectDetailsActionButtonProps = {
  isOpenControlSchemasLoading: boolean
  onAddOrderlines: () => void
  onAddHours: () => void
  onAddAttachment: () => void
  onOpenControlSchemas: () => void
}

type Entry = {
  title: TextKey
  iconSet: 'MaterialIcons' | 'MaterialCommunityIcons'
  icon: string
  isOffered: boolean
  isLoading?: boolean
  testID?: string
  onPress: () => void
}

/** The floating menu of what can be added to the open project, as far as the user's rights reach. */
export function ProjectDetailsActionButton({
  isOpenControlSchemasLoading,
  onAddOrderlines,
  onAddHours,
  onAddAttachment,
  onOpenControlSchemas,
}: ProjectDetailsActionButtonProps) {
  const translate = useTranslate()
  const colors = useOldThemedColors()
  const styles = BuildTimesheetActionButtonsStyles(colors)
  const hasControlForms = useAppSelector(selectHasProjectControlSchemasRole)
  const hasHours = useAppSelector(selectHasTimesheetModuleAccess)
  const access = useProject(getUserAccess)

  const entries: Entry[] = [
    {
      title: 'ADD_ORDER_LINE',
      iconSet: 'MaterialIcons',
      icon: 'format-list-bulleted',
      isOffered: access.accessOrderLines === USER_ACCESS.WRITE,
      testID: 'add-orderline-button',
      onPress: onAddOrderlines,
    },
    {
      title: 'LOG_HOUR',
      iconSet: 'MaterialCommunityIcons',
      icon: 'clock',
      isOffered: hasHours && access.accessHours === USER_ACCESS.WRITE,
      onPress: onAddHours,
    },
    {
      title: 'ADD_ATTACHMENT',
      iconSet: 'MaterialIcons',
      icon: 'image',
      isOffered: access.accessAttachments === USER_ACCESS.WRITE,
      onPress: onAddAttachment,
    },
    {
      title: 'OPEN_CONTROL_SCHEMAS',
      iconSet: 'MaterialIcons',
      icon: 'launch',
      isOffered: hasControlForms && access.accessControlForms !== USER_ACCESS.NONE,
      isLoading: isOpenControlSchemasLoading,
      onPress: onOpenControlSchemas,
    },
  ]

  return (
    <ActionButton
      testID="project-details-action-button"
      buttonColor={colors.primary}
      bgColor={Colors.OLD_DEFAULT_COLORS.backdrop}
      shadowStyle={calculateShadows(2)}
    >
      {entries
        .filter(({ isOffered }) => isOffered)
        .map(({ title, iconSet, icon, isLoading, testID, onPress }) => (
          <ActionButton.Item
            key={title}
            testID={testID}
            title={translate(title)}
            buttonColor={colors.primary}
            size={scale(60)}
            hideLabelShadow
            textContainerStyle={styles.labelBox}
            textStyle={styles.label}
            onPress={onPress}
          >
            {isLoading ? (
              <ActivityIndicator {...decorative} color={PALETTE.WHITE} />
            ) : (
              <Icon iconSet={iconSet} name={icon} size={ICON_SIZE.SM} color={PALETTE.WHITE} />
            )}
          </ActionButton.Item>
        ))}
    </ActionButton>
  )
}

import { Header, scale, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useTranslate } from '@/i18n/useTranslate'

type MonthHeaderProps = {
  onNavigationPress: () => void
  onLeafPress: () => void
  /** The plant has grown since the user last looked at it. */
  isNotificationsUnread: boolean
  isPlantActivated: boolean
}

/** Leads back, and to the plant. */
export function MonthHeader({
  onNavigationPress,
  onLeafPress,
  isNotificationsUnread,
  isPlantActivated,
}: MonthHeaderProps) {
  const translate = useTranslate()
  const { plant } = useOldThemedColors()
  const { surface, timesheet } = useThemedColors()
  return (
    <Header
      title={translate('OVERVIEW')}
      onLeftPress={onNavigationPress}
      rightComponent={
        <Touchable
          accessibilityLabel={translate('PLANT_TITLE')}
          onPress={onLeafPress}
          style={styles.leaf}
        >
          <Icon
            iconSet="MaterialCommunityIcons"
            name="leaf"
            size={Base.sizes.icon}
            color={plant.leaf}
          />
          {isNotificationsUnread && isPlantActivated && (
            <View
              style={[
                styles.dot,
                { borderColor: surface, backgroundColor: timesheet.plant_notification_dot },
              ]}
            />
          )}
        </Touchable>
      }
    />
  )
}

const styles = StyleSheet.create({
  leaf: { width: scale(40), height: scale(40), alignItems: 'center', justifyContent: 'center' },
  dot: {
    position: 'absolute',
    top: scale(5),
    right: scale(5),
    width: scale(12),
    height: scale(12),
    borderWidth: 2,
    borderRadius: scale(6),
  },
})

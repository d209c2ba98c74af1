import { FONT_WEIGHT } from '@ldg/loomwright-shared'
import { type NavigationProp, useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Motion } from '@/components/layout/Motion'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base, Mixins, type OldThemedColorSet } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import type { TimesheetRoutes } from '@/navigation/routes'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { trackClick } from '@/utils/analytics'
import { ACTIONS } from '../store/actions'
import { togglePlantNotification } from '../store/plantActions'

/** Tells that the plant has grown, and leads to it. */
export function PlantNotification() {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const navigation = useNavigation<NavigationProp<TimesheetRoutes>>()
  const employeeId = useAppSelector(getEmployeeId)
  const { isPlantFullGrown } = useAppSelector(({ plant }) => plant)
  const colors = useOldThemedColors()
  const background = getBackgroundColor(colors, isPlantFullGrown)
  const color = Mixins.contrastColor(background)

  useEffect(() => trackClick({ label: 'plant_notification', action: 'opened' }), [])

  const dismiss = () => {
    dispatch(togglePlantNotification(false))
    dispatch(ACTIONS.setPlantNotificationSeen(employeeId, true))
  }
  const close = () => {
    trackClick({ label: 'plant_notification', action: 'closed' })
    dismiss()
  }
  const link = () => {
    const state = { index: 1, routes: [{ name: 'MonthView' }, { name: 'Plant' }] }
    navigation.reset({ index: 0, routes: [{ name: 'MonthViewNavigator', state }] })
    dismiss()
  }

  return (
    <Motion kind="fadeIn" style={[styles.card, { backgroundColor: background }]}>
      <View style={styles.texts}>
        <Text
          textKey={
            isPlantFullGrown
              ? TEXT.PLANT_NOTIFICATION_HEADER_NEWTREE
              : TEXT.PLANT_NOTIFICATION_HEADER
          }
          style={[styles.heading, { color }]}
        />
        <Text
          textKey={
            isPlantFullGrown ? TEXT.PLANT_NOTIFICATION_INFO_NEWTREE : TEXT.PLANT_NOTIFICATION_INFO
          }
          style={[styles.text, { color }]}
        />
        <Touchable accessibilityRole="link" hitSlop={Base.spacing.xs} onPress={link}>
          <Text
            textKey={
              isPlantFullGrown ? TEXT.PLANT_NOTIFICATION_LINK_NEWTREE : TEXT.PLANT_NOTIFICATION_LINK
            }
            style={[styles.text, styles.link, { color }]}
          />
        </Touchable>
      </View>
      <Icon
        iconSet="MaterialCommunityIcons"
        name={isPlantFullGrown ? 'pine-tree' : 'sprout'}
        size={Mixins.scale(20)}
        color={colors.plant.leaf}
      />
      <Touchable
        accessibilityLabel={translate('A11Y_LABEL_CLOSE')}
        hitSlop={Base.spacing.sm}
        onPress={close}
      >
        <Icon iconSet="MaterialIcons" name="close" size={20} color={color} />
      </Touchable>
    </Motion>
  )
}

const getBackgroundColor = ({ plant }: OldThemedColorSet, isPlantFullGrown: boolean) =>
  isPlantFullGrown ? plant.notification_new_tree : plant.notification

const { spacing } = Base

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    columnGap: spacing.xs,
    marginHorizontal: spacing.lg,
    marginVertical: spacing.xs,
    padding: spacing.md,
    borderRadius: 6,
  },
  texts: { flex: 1, rowGap: spacing.xs },
  heading: { fontSize: 16, fontWeight: FONT_WEIGHT.MEDIUM },
  text: { fontSize: 14 },
  link: { textDecorationLine: 'underline' },
})

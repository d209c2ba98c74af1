import { StyleSheet } from 'react-native'
import { fingerRoom } from '@/components/access/fingerRoom'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { ProfilePicture } from '@/components/media/ProfilePicture'
import { Row } from '@/components/rows/Row'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useTranslate } from '@/i18n/useTranslate'
import { getSessionToken } from '@/modules/session/store/encryptedReducer'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { mileageActions } from '../store/mileageSlice'
import type { MileagePassenger } from '../store/records'

type PassengerItemProps = {
  passenger: MileagePassenger
  isReadOnly: boolean
  hideDeleteButton?: boolean
}

export function PassengerItem({
  passenger,
  isReadOnly,
  hideDeleteButton = false,
}: PassengerItemProps) {
  const translate = useTranslate()
  const dispatch = useAppDispatch()
  const sessionToken = useAppSelector(getSessionToken)
  const { text, icon } = useOldThemedColors()
  const { firstName, lastName, pictureId } = passenger
  const name = `${firstName ?? ''} ${lastName ?? ''}`.trim()
  return (
    <Row style={styles.row}>
      <ProfilePicture {...{ firstName, lastName, pictureId, sessionToken }} />
      <Text numberOfLines={1} style={[styles.name, { color: text }]}>
        {name}
      </Text>
      {!hideDeleteButton && (
        <Touchable
          accessibilityLabel={`${translate('BUTTON_REMOVE')}, ${name}`}
          disabled={isReadOnly}
          onPress={() => dispatch(mileageActions.removeSelectedPassenger(passenger))}
          style={fingerRoom}
        >
          <Icon
            iconSet="MaterialCommunityIcons"
            name="close"
            size={Base.sizes.icon_small}
            color={icon}
          />
        </Touchable>
      )}
    </Row>
  )
}

const styles = StyleSheet.create({
  row: { padding: Base.spacing.sm },
  name: { flex: 1, fontSize: Base.fonts.s },
})

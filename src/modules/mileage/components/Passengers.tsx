import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SelectModal } from '@/components/inputs/SelectModal'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Row } from '@/components/rows/Row'
import { RowWithSwitch } from '@/components/rows/RowWithSwitch'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { circle } from '@/design-system/circle'
import { TEXT } from '@/i18n/texts'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { selectIsLoadingEmployeeList } from '../store/mileageSelectors'
import { mileageActions } from '../store/mileageSlice'
import { mileageThunks } from '../store/mileageThunks'
import type { MileagePassenger } from '../store/records'
import { PassengerItem } from './PassengerItem'
import { useTrip, useTripVisit } from './useTrip'

const nameOf = ({ firstName, lastName }: MileagePassenger) => `${firstName} ${lastName}`

/** Whoever came along: colleagues, contacts, or anybody by name. */
export function Passengers({ isReadOnly }: { isReadOnly: boolean }) {
  const dispatch = useAppDispatch()
  const { mileage: colors, icon, text } = useOldThemedColors()
  const { passengers } = useTrip()
  const { isHavingPassengers, selectedPassengers, employeeList } = passengers
  const isLoading = useAppSelector(selectIsLoadingEmployeeList)
  const [isOpen, setOpen] = useState(false)
  const [typed, setTyped] = useState('')
  const visit = useTripVisit()

  useEffect(() => {
    if (visit && isHavingPassengers) void dispatch(mileageThunks.requestEmployeesList())
  }, [visit, isHavingPassengers, dispatch])

  const open = () => {
    if (!employeeList.length && !isLoading) void dispatch(mileageThunks.requestEmployeesList())
    setOpen(true)
  }
  const choose = (passenger?: MileagePassenger) => {
    if (passenger) dispatch(mileageActions.addSelectedPassenger(passenger))
    setOpen(false)
    setTyped('')
  }
  const guest: MileagePassenger = { id: typed, firstName: typed, lastName: '', pictureId: 0 }

  return (
    <View>
      <RowWithSwitch
        testID="passengers-switch"
        labelKey={TEXT.PASSENGERS}
        value={isHavingPassengers}
        isReadOnly={isReadOnly}
        onChange={value => dispatch(mileageActions.setIsHavingPassengers(value))}
      />
      {isHavingPassengers && (
        <View testID="passengers-section">
          <Row disabled={isReadOnly} onPress={open} style={styles.add}>
            <Text textKey={TEXT.BUTTON_NEW_PASSENGER} style={[styles.text, { color: text }]} />
            <View style={[styles.circle, { backgroundColor: colors.card_backgroud }]}>
              <Icon
                iconSet="MaterialCommunityIcons"
                name="plus"
                size={Base.sizes.icon_small}
                color={icon}
              />
            </View>
          </Row>
          {selectedPassengers.map(passenger => (
            <PassengerItem
              key={String(passenger.id)}
              passenger={passenger}
              isReadOnly={isReadOnly}
            />
          ))}
        </View>
      )}
      <SelectModal
        visible={isOpen}
        options={typed ? [guest, ...employeeList] : employeeList}
        fetching={isLoading}
        keyExtractor={({ id }) => String(id)}
        labelExtractor={nameOf}
        valueExtractor={passenger => passenger}
        onUserSearch={setTyped}
        onSelect={choose}
        // What was searched for stands there again the next time.
        onRequestClose={() => setOpen(false)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  add: { padding: Base.spacing.sm },
  text: { flex: 1, fontSize: Base.fonts.s },
  circle: circle(Base.sizes.icon_extra_large),
})

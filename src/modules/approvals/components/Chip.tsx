import { PALETTE } from '@ldg/loomwright-shared'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Text } from '@/components/layout/Text'
import { ProfilePicture } from '@/components/media/ProfilePicture'
import { Base } from '@/components/theme'
import { getSessionToken } from '@/modules/session/store/encryptedReducer'
import { useAppSelector } from '@/store/hooks'

type ChipProps = {
  employee?: { firstName?: string; lastName?: string; pictureId?: number }
  style?: StyleProp<ViewStyle>
}

/** A colleague's picture and name. */
export function Chip({ employee = {}, style }: ChipProps) {
  const sessionToken = useAppSelector(getSessionToken)
  return (
    <View style={[styles.chip, style]}>
      <ProfilePicture {...employee} size="tiny" sessionToken={sessionToken} />
      <Text style={styles.name}>{`${employee.firstName ?? ''} ${employee.lastName ?? ''}`}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: Base.spacing.xxs,
    paddingRight: Base.spacing.md,
    borderRadius: Base.spacing.xxl,
    backgroundColor: PALETTE.BLUE_10,
  },
  name: { flexShrink: 1, color: PALETTE.GREY_100, fontSize: Base.fonts.s },
})

import { SPACING } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import {
  NewProfileMenuItem,
  type NewProfileMenuItemProps,
} from '@/modules/profile/components/NewProfileMenuItem'

/** A row of the overview that leads somewhere. */
export const SettingWidget = ({ containerStyle, ...row }: NewProfileMenuItemProps) => (
  <NewProfileMenuItem {...row} containerStyle={[styles.row, containerStyle]} />
)

const styles = StyleSheet.create({ row: { marginBottom: SPACING.XS } })

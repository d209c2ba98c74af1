import { StyleSheet } from 'react-native'
import { PALETTE } from '@/design-system/colors'
import type { TextEntry } from '@/i18n/texts'
import { Text } from '../layout/Text'
import { Icon } from '../media/Icon'
import { Mixins } from '../theme'

type SaveLabelProps = { textKey: TextEntry; icon: string }

/** What stands in the save button of a sheet. */
export const SaveLabel = ({ textKey, icon }: SaveLabelProps) => (
  <>
    <Text textKey={textKey} style={styles.text} />
    <Icon
      iconSet="MaterialCommunityIcons"
      name={icon}
      size={Mixins.scale(16)}
      color={PALETTE.WHITE}
    />
  </>
)

const styles = StyleSheet.create({
  text: { color: PALETTE.WHITE, fontSize: Mixins.scale(14), marginRight: Mixins.scale(10) },
})

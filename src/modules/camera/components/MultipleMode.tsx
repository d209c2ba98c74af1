import { PALETTE } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { useEntryText } from '@/components/hooks/useEntryText'
import { Switch } from '@/components/inputs/Switch'
import { Text } from '@/components/layout/Text'
import { Base, Mixins } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { useAppDispatch } from '@/store/hooks'
import { changeCameraMode } from '../store/cameraReducer'

/** Lets the user take several photos before they go on. */
export function MultipleMode({ isOn }: { isOn: boolean }) {
  const dispatch = useAppDispatch()
  const textOf = useEntryText()
  return (
    <View style={styles.row}>
      <Text textKey={TEXT.CAMERA_MODE_MULTIPLE} style={styles.text} />
      <Switch
        accessibilityLabel={textOf(TEXT.CAMERA_MODE_MULTIPLE)}
        value={isOn}
        onValueChange={change => {
          dispatch(changeCameraMode(change))
        }}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Base.spacing.sm },
  text: { color: PALETTE.WHITE, fontSize: Mixins.scale(14) },
})

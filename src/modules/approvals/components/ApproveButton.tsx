import { Button } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Base } from '@/components/theme'
import { useTranslate } from '@/i18n/useTranslate'

type ApproveButtonProps = {
  /** How many at once. */
  count?: number
  disabled?: boolean
  onPress: () => unknown
}

/** Floats above what is to be approved. */
export function ApproveButton({ count, disabled, onPress }: ApproveButtonProps) {
  const approve = useTranslate()('BUTTON_APPROVE')
  const { bottom } = useSafeAreaInsets()
  return (
    <View style={[styles.place, { bottom: Base.spacing.md + bottom }]}>
      <Button
        testID="ApproveButton"
        title={count === undefined ? approve : `${approve} (${count})`}
        disabled={disabled}
        onPress={onPress}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  place: { position: 'absolute', alignSelf: 'center', pointerEvents: 'box-none' },
})

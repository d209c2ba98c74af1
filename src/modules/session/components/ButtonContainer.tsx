import { scale } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { SubmitButton } from './SubmitButton'

type ButtonContainerProps = { onSubmit: () => void; isDisabled?: boolean }

/** The OK button of a set-up step. */
export function ButtonContainer(props: ButtonContainerProps) {
  return (
    <View style={styles.row}>
      <SubmitButton {...props} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { marginTop: scale(8), flexDirection: 'row', justifyContent: 'space-around' },
})

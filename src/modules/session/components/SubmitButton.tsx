import { scale } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { TEXT } from '@/i18n/texts'

type SubmitButtonProps = { onSubmit: () => void; isDisabled?: boolean; isLoading?: boolean }

export function SubmitButton({ onSubmit, isDisabled, isLoading }: SubmitButtonProps) {
  return (
    <Button
      titleKey={TEXT.BUTTON_OK}
      onPress={onSubmit}
      disabled={isDisabled || isLoading}
      loading={isLoading}
      buttonStyle={styles.button}
    />
  )
}

const styles = StyleSheet.create({ button: { width: scale(100) } })

import { StyleSheet } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { Base } from '@/components/theme'
import { TEXT, type TextKey } from '@/i18n/texts'

type ShowMoreButtonProps = { isLoading: boolean; titleKey?: TextKey; onPress: () => void }

/** Under the rows of a section. */
export const ShowMoreButton = ({
  isLoading,
  titleKey = 'BUTTON_LOAD_MORE',
  onPress,
}: ShowMoreButtonProps) => (
  <Button
    type="tertiary"
    titleKey={TEXT[titleKey]}
    loading={isLoading}
    onPress={onPress}
    containerStyle={styles.button}
  />
)

const styles = StyleSheet.create({
  button: { alignSelf: 'center', marginVertical: Base.spacing.xs },
})

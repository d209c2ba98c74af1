import { ActionButton } from '@/components/buttons/ActionButton'
import { Colors } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { calculateShadows } from '@/utils/shadows'

type ProjectListActionButtonProps = { toggleProjectModal: () => void }

/** Begins a new project. */
export function ProjectListActionButton({ toggleProjectModal }: ProjectListActionButtonProps) {
  const { primary } = useOldThemedColors()
  return (
    <ActionButton
      buttonColor={primary}
      bgColor={Colors.OLD_DEFAULT_COLORS.backdrop}
      shadowStyle={calculateShadows(2)}
      onPress={toggleProjectModal}
    />
  )
}

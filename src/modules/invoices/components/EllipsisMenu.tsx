import { Icon, type IconKey } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { MoreButton } from '@/components/buttons/MoreButton'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'

type EllipsisMenuProps = { actions: { text: string; iconType: IconKey; onPress: () => void }[] }

/** What else can be done, behind three dots. */
export function EllipsisMenu({ actions }: EllipsisMenuProps) {
  const { text: color, icon } = useOldThemedColors()
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <MoreButton color={icon} disabled={!actions.length} onPress={() => setOpen(true)} />
      <BottomHalfModal
        labelKey={TEXT.BUTTON_LOAD_MORE}
        isVisible={isOpen}
        onClose={() => setOpen(false)}
        hideSaveButton
      >
        <View style={styles.actions}>
          {actions.map(({ text, iconType, onPress }) => (
            <Touchable
              key={text}
              onPress={() => {
                onPress()
                setOpen(false)
              }}
              style={styles.action}
            >
              <Icon iconType={iconType} fill={icon} />
              <Text style={[styles.text, { color }]}>{text}</Text>
            </Touchable>
          ))}
        </View>
      </BottomHalfModal>
    </>
  )
}

const styles = StyleSheet.create({
  actions: { paddingHorizontal: Base.spacing.md, paddingBottom: Base.spacing.lg },
  action: { flexDirection: 'row', alignItems: 'center', columnGap: Base.spacing.sm, minHeight: 48 },
  text: { fontSize: Base.fonts.m },
})

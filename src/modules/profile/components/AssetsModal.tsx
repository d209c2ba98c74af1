import { FONT_SIZE, SPACING } from '@ldg/loomwright-shared'
import { FlatList, StyleSheet } from 'react-native'
import { Text } from '@/components/layout/Text'
import { FullScreenModal } from '@/components/modals/FullScreenModal'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { assetCredits } from '../assetCredits'
import type { AboutModalProps } from './LicensesModal'

export function AssetsModal({ visible, onClose }: AboutModalProps) {
  const { surface, text } = useOldThemedColors()
  return (
    <FullScreenModal visible={visible} onClose={onClose} titleTextKey={TEXT.ASSETS}>
      <FlatList
        data={assetCredits}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => (
          <Text style={[styles.credit, { color: text, backgroundColor: surface }]}>
            {item.description}
          </Text>
        )}
      />
    </FullScreenModal>
  )
}

const styles = StyleSheet.create({
  credit: { marginBottom: 1, padding: SPACING.MD, fontSize: FONT_SIZE.XS },
})

import { ActivityIndicator, ScrollView, StyleSheet } from 'react-native'
import { TEXT } from '@/i18n/texts'
import { decorative } from '../access/decorative'
import { useEntryText } from '../hooks/useEntryText'
import { Overlay } from '../overlay/Overlay'
import { Colors } from '../theme'

/** Keeps the user from the whole screen while something is on. */
export function FullScreenLoadingModal({ visible }: { visible: boolean }) {
  const textOf = useEntryText()
  return (
    <Overlay isVisible={visible} duration={0} label={textOf(TEXT.LOADING)}>
      {() => (
        <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
          <ActivityIndicator
            {...decorative}
            size="large"
            color={Colors.OLD_DEFAULT_COLORS.primary}
          />
        </ScrollView>
      )}
    </Overlay>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.OLD_DEFAULT_COLORS.backdrop },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
})

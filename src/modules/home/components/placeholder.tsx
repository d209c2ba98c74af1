import { Header, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import type { TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { NothingYet } from './NothingYet'

/** The screen of a feature that isn't part of this version yet: its name, and the way back. */
export const placeholder = (name: TextKey) =>
  function Placeholder() {
    const translate = useTranslate()
    const { background } = useThemedColors()
    return (
      <View style={[styles.screen, { backgroundColor: background }]}>
        <Header title={translate(name)} />
        <NothingYet />
      </View>
    )
  }

const styles = StyleSheet.create({ screen: { flex: 1 } })

import { useIsFocused } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { outOfReach } from '@/components/overlay/outOfReach'

/** What a tab holds. A browser keeps it behind the tab in front, where the Tab key would still find it. */
export function TabPage({ children }: { children: ReactNode }) {
  return (
    <View style={styles.page} {...outOfReach(!useIsFocused())}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ page: { flex: 1 } })

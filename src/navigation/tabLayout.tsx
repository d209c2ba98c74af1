import { useIsFocused } from '@react-navigation/native'
import type { ReactElement } from 'react'
import { StyleSheet, View } from 'react-native'
import { outOfReach } from '@/components/overlay/outOfReach'
import { screenLayout } from './lazyScreen'

/** For a navigator with tabs. A browser keeps a tab behind the one in front, where the Tab key would still find it. */
export const tabLayout = ({ children }: { children: ReactElement }) => (
  <TabPage>{screenLayout({ children })}</TabPage>
)

function TabPage({ children }: { children: ReactElement }) {
  return (
    <View style={styles.page} {...outOfReach(!useIsFocused())}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ page: { flex: 1 } })

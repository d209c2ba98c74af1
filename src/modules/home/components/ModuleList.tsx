import { StyleSheet, View } from 'react-native'
import { useToday } from '@/components/hooks/useToday'
import { Base } from '@/components/theme'
import { selectPermissions } from '@/modules/session/store/permissionsReducer'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { MODULES } from '../modules'
import { moduleStatus } from '../moduleStatus'
import { selectSupportedModulesCount } from '../store/homeSelectors'
import { useAppModules } from '../useAppModules'
import { Module } from './Module'

/** The modules that the user may open. One or two of them fill the screen. */
export function ModuleList() {
  const language = useAppSelector(getLanguage)
  const rights = useAppSelector(selectPermissions)
  const count = useAppSelector(selectSupportedModulesCount)
  const [isLoading, data] = useAppModules()
  const today = useToday()
  const isLarge = count === 1 || count === 2

  return (
    <View style={[styles.list, count === 1 && styles.besideEachOther]}>
      {MODULES.filter(({ isVisible }) => isVisible(rights)).map(module => (
        <Module
          key={module.title}
          module={module}
          status={isLoading ? undefined : moduleStatus(module, data, language, today)}
          isLoading={isLoading}
          isLarge={isLarge}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  list: {
    flexGrow: 1,
    gap: Base.spacing.xs,
    paddingHorizontal: Base.spacing.md,
    paddingBottom: Base.spacing.md,
  },
  // The bank isn't counted, so it may stand there too. Both leave the picture behind them in sight.
  besideEachOther: { flexDirection: 'row', alignItems: 'flex-end' },
})

import { StyleSheet, View } from 'react-native'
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
  const isLarge = count === 1 || count === 2

  return (
    <View style={[styles.list, count === 1 && styles.atBottom]}>
      {MODULES.filter(({ isVisible }) => isVisible(rights)).map(module => (
        <View
          key={module.title}
          style={isLarge && [styles.large, count === 1 ? styles.single : styles.half]}
        >
          <Module
            module={module}
            status={moduleStatus(module, data, language)}
            isLoading={isLoading}
            isLarge={isLarge}
          />
        </View>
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
  atBottom: { justifyContent: 'flex-end' },
  large: { flexGrow: 1, minHeight: 150 },
  single: { maxHeight: '40%' },
  half: { maxHeight: '50%' },
})

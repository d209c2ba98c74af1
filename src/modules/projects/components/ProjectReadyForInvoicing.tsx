import { scale, useThemedColors } from '@ldg/loomwright-shared'
import { Pressable, StyleSheet } from 'react-native'
import { RowWithSwitch } from '@/components/rows/RowWithSwitch'
import { Base } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { selectIsReadOnly } from '@/modules/session/store/permissionsReducer'
import { getState } from '@/store/handle'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { getProjectDetails, selectMarksReadyForInvoicing } from '../store/projectSelectors'
import { projectThunks } from '../store/projectThunks'
import { useProject } from './useProject'

/** Marks the open project as ready for invoicing, in companies that work with that mark. */
export function ProjectReadyForInvoicing() {
  const dispatch = useAppDispatch()
  const { background } = useThemedColors()
  const isMarking = useAppSelector(selectMarksReadyForInvoicing)
  const project = useProject(getProjectDetails)
  const isReadOnly = useAppSelector(selectIsReadOnly)
  if (!isMarking || !project) return null

  const toggle = () => {
    // While a change is being saved there is nothing to turn around.
    const { id, isReadyForInvoicing: isReady } = getProjectDetails(getState()) ?? {}
    if (id && isReady !== undefined)
      void dispatch(projectThunks.updateIsReadyForInvoicing({ id, isReadyForInvoicing: !isReady }))
  }
  const { isReadyForInvoicing } = project
  return (
    // The switch is the control; the row only gives a finger more room.
    <Pressable accessible={false} tabIndex={-1} disabled={isReadOnly} onPress={toggle}>
      <RowWithSwitch
        labelKey={TEXT.READY_TO_INVOICE}
        value={isReadyForInvoicing}
        isLoading={isReadyForInvoicing === undefined}
        isReadOnly={isReadOnly}
        onChange={toggle}
        style={[styles.row, { backgroundColor: background }]}
        textStyle={styles.label}
      />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { minHeight: scale(60) },
  label: { fontSize: Base.fonts.m, fontWeight: '500' },
})

import { type Ref, useImperativeHandle, useState } from 'react'
import { LdgAlert } from '@/components/modals/LdgAlert'
import { useTranslate } from '@/i18n/useTranslate'
import { selectIsReadOnly } from '@/modules/session/store/permissionsReducer'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { runAction } from '@/store/watch'
import { trackClick } from '@/utils/analytics'
import dayjs from '@/utils/dayjs'
import { COPY_REST, COPY_WEEK } from '../../constants'
import { createWeekDays, daysAfter, weekKey } from '../../dateKeys'
import { ACTIONS } from '../../store/actions'
import type { DateKey, ShownEntry } from '../../store/records'
import { ContextMenu, type CopyAction } from './ContextMenu'
import { CopyToDateModal } from './CopyToDateModal'

export type EntryActionsHandle = { open: (entry: ShownEntry) => void }

type EntryActionsProps = {
  /** An entry is being copied to this one day. */
  onCopy: (date: DateKey) => void
  ref: Ref<EntryActionsHandle>
}

type Part = 'menu' | 'copyToDate' | 'delete'

/** The days after the entry's own, up to Friday. */
const restOfWeek = (date: DateKey) =>
  createWeekDays(weekKey(date)).slice(dayjs(date).isoWeekday(), 5)

/** The menu of an entry, and what it leads to. */
export function EntryActions({ onCopy, ref }: EntryActionsProps) {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const isReadOnly = useAppSelector(selectIsReadOnly)
  // The entry stays when everything is closed: what slides away still shows it.
  const [acting, setActing] = useState<{ entry: ShownEntry; open?: Part }>()
  useImperativeHandle(ref, () => ({
    open: entry => {
      if (!isReadOnly) setActing({ entry, open: 'menu' })
    },
  }))
  if (!acting) return null
  const { entry, open } = acting

  const copyEntry = (copied: ShownEntry, action: CopyAction, chosenDate?: DateKey) => {
    trackClick({ label: 'copyEntry', action })
    if (action === COPY_REST) {
      const dates = restOfWeek(copied.date)
      dispatch(ACTIONS.copyEntryToRestOfWeek({ entry: copied, dates }))
      return
    }
    const date = chosenDate ?? daysAfter(copied.date, action === COPY_WEEK ? 7 : 1)
    dispatch(ACTIONS.copyEntry({ entry: copied, date }))
    onCopy(date)
  }
  const show = (part?: Part) => setActing({ entry, open: part })
  const close = () => show()

  return (
    <>
      <ContextMenu
        entry={entry}
        isVisible={open === 'menu'}
        copyEntry={copyEntry}
        openCopyToDateModal={() => show('copyToDate')}
        deleteEntry={() => show('delete')}
        closeContextMenu={close}
      />
      <CopyToDateModal
        entry={entry}
        isVisible={open === 'copyToDate'}
        copyEntry={copyEntry}
        closeModal={close}
      />
      <LdgAlert
        isVisible={open === 'delete'}
        title={translate('WARNING')}
        subtitle={translate('WARNING_CONFIRM_DELETE_HOURS')}
        isTextInputVisible={false}
        primaryButtonText={translate('BUTTON_YES')}
        primaryAction={async () => {
          const { id, timesheetEntryId, date } = entry
          await runAction(ACTIONS.deleteEntry({ id, timesheetEntryId, date }))
          // Whoever has cancelled meanwhile may be at another entry.
          setActing(current => (current === acting ? { entry } : current))
        }}
        secondaryAction={close}
      />
    </>
  )
}

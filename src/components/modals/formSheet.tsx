import { type ComponentType, useEffect, useRef, useState } from 'react'
import { useUnsaved } from '@/navigation/unsaved'
import { logger } from '@/utils/logger'

type SheetProps = {
  isVisible: boolean
  /** The caller hides the sheet. */
  onClose: () => void
}

type Work = () => Promise<boolean | void>

/** What a form knows of the sheet that it stands in. */
export type FormSheet = {
  /** For the `BottomHalfModal` or `FullScreenModal` that the form draws. */
  modal: {
    isVisible: boolean
    visible: boolean
    isLoading: boolean
    onClose: () => void
    onModalHide: () => void
  }
  isSaving: boolean
  /**
   * The last save has failed, but what it sent may stand there all the same: whoever changes everything
   * back has to save that, too.
   */
  hasFailed: boolean
  /**
   * Does what the form is for, and closes it after a success. A failure, `false` or a rejection,
   * leaves it with its input. Tells whether it succeeded.
   */
  save: (work: Work) => Promise<boolean>
  /** Closes this form, once and no other. */
  close: () => void
  /** Closes the sheet for now: unless a save succeeds, its next opening shows this form again. */
  setAside: () => void
}

export type FormProps<Props = object> = Props & { sheet: FormSheet }

/**
 * Makes the sheet of a form, which its caller keeps drawn and shows by `isVisible`. Each opening
 * begins with a fresh form, so that its state needs no resetting:
 *
 *     export const ProjectModal = formSheet(ProjectForm)
 *
 *     function ProjectForm({ sheet, project, onSave }: FormProps<ProjectModalProps>) {
 *       const [name, setName] = useState(project?.name ?? '')
 *       return (
 *         <BottomHalfModal
 *           {...sheet.modal}
 *           onSave={() => sheet.save(() => onSave({ name }))}
 *           isSaveButtonDisabled={!name || sheet.isSaving}
 *         >
 *           <TextInput value={name} onChangeText={setName} editable={!sheet.isSaving} />
 *         </BottomHalfModal>
 *       )
 *     }
 *
 * The work of a save is a `runAction(…)`, or a thunk's or a mutation's `unwrap()`. While it runs the
 * user can't close the form: if it fails, only the form still has the input. One that closes without
 * waiting calls `setAside()` first and `save` then.
 *
 * Where the sheet may next be opened for something else, the input of the former doesn't belong there:
 * give it a `key`.
 */
export const formSheet = <Props extends SheetProps>(Form: ComponentType<FormProps<Props>>) =>
  function Sheet(props: Props) {
    const { isVisible } = props
    const [wasVisible, setWasVisible] = useState(false)
    const [opening, setOpening] = useState(0)
    const [isThere, setThere] = useState(false)
    /** The opening whose form comes back. */
    const [kept, setKept] = useState<number>()
    // The caller may forget what it has opened while the sheet still slides away.
    const [shown, setShown] = useState(props)

    if (isVisible && shown !== props) setShown(props)
    if (wasVisible !== isVisible) {
      setWasVisible(isVisible)
      if (isVisible) {
        if (kept === undefined) setOpening(opening + 1)
        setKept(undefined)
        setThere(true)
      }
    }
    if (!isThere && kept === undefined) return null
    return (
      <OpenForm
        key={opening}
        Form={Form}
        shown={shown}
        isVisible={isVisible}
        onClose={props.onClose}
        onHidden={() => setThere(false)}
        onKeep={isKept =>
          setKept(current => (isKept ? opening : current === opening ? undefined : current))
        }
      />
    )
  }

type OpenFormProps<Props> = SheetProps & {
  Form: ComponentType<FormProps<Props>>
  shown: Props
  onHidden: () => void
  onKeep: (isKept: boolean) => void
}

function OpenForm<Props>(props: OpenFormProps<Props>) {
  const { Form, shown, isVisible, onClose, onHidden, onKeep } = props
  /** The last save: whether the form is shown meanwhile, or its sheet has closed at once. */
  const [saving, setSaving] = useState<'here' | 'behind' | 'failed'>()
  const isSaving = saving === 'here' || saving === 'behind'
  // Sent in vain, the input is nowhere else, also when the sheet has closed.
  useUnsaved(isVisible || saving === 'failed')
  // A save that ends after the user has left its form must not close what was opened since.
  const isOpen = useRef(false)
  useEffect(() => {
    isOpen.current = isVisible
    return () => {
      isOpen.current = false
    }
  }, [isVisible])

  const leave = (isKept: boolean) => {
    onKeep(isKept)
    if (!isOpen.current) return
    isOpen.current = false
    onClose()
  }
  const close = () => leave(false)

  const save = async (work: Work) => {
    setSaving(isOpen.current ? 'here' : 'behind')
    try {
      if ((await work()) !== false) {
        close()
        return true
      }
    } catch (failure) {
      // The client has told the user.
      logger.log.info(failure)
    }
    setSaving('failed')
    return false
  }

  const modal = {
    isVisible,
    visible: isVisible,
    isLoading: isSaving,
    onClose: () => {
      if (saving !== 'here') leave(saving === 'behind')
    },
    onModalHide: onHidden,
  }
  const hasFailed = saving === 'failed'
  const sheet = { modal, isSaving, hasFailed, save, close, setAside: () => leave(true) }
  return <Form {...shown} sheet={sheet} />
}

import { useEffect, useEffectEvent, useRef } from 'react'
import { errorAlertService } from '@/api/errorAlertService'
import { TEXT, type TextEntry } from '@/i18n/texts'
import { internationalize } from '@/i18n/translate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { alert } from '@/platform/alert'
import { copyText } from '@/platform/clipboard'
import { clearError } from '@/store/errorReducer'
import { useAppDispatch, useAppSelector } from '@/store/hooks'

/** Shows the failure that the store holds in an alert, which closes only through its buttons. */
export function useErrorAlert() {
  const dispatch = useAppDispatch()
  const language = useAppSelector(getLanguage)
  const { messageKey, titleKey, requestId } = useAppSelector(state => state.error)
  /** What the open alerts say: when all that a screen reads is refused, its user is told once. */
  const told = useRef(new Set<typeof messageKey>())

  const show = useEffectEvent(() => {
    const translate = (textKey: TextEntry) => internationalize({ language, textKey })
    if (!messageKey) {
      // An error can also go away untold, with its session.
      if (!told.current.size) errorAlertService.setErrorAlertVisibility(false)
      return
    }
    if (told.current.has(messageKey)) return
    told.current.add(messageKey)
    errorAlertService.setErrorAlertVisibility(true)

    const close = () => {
      told.current.delete(messageKey)
      dispatch(clearError())
      if (!told.current.size) errorAlertService.setErrorAlertVisibility(false)
    }
    const closeButton = { text: translate(TEXT.CONFIRMATION_MODAL_CLOSE), onPress: close }
    const title = translate(titleKey ?? TEXT.ERROR_TITLE)
    const message = typeof messageKey === 'string' ? messageKey : translate(messageKey)
    const options = { cancelable: false }

    if (!requestId || messageKey === TEXT.ERROR_AUTHENTICATION_FAILED_MESSAGE) {
      alert(title, message, [closeButton], options)
      return
    }
    const copyButton = {
      text: translate(TEXT.COPY),
      onPress: () => {
        void copyText(requestId)
        close()
      },
    }
    const code = ` \n\n ${translate(TEXT.ERROR_CODE)}: ${requestId}`
    alert(title, message + code, [copyButton, closeButton], options)
  })

  useEffect(() => {
    show()
  }, [messageKey, titleKey, requestId])
}

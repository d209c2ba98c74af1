import { useEffect } from 'react'
import { type PickedFile, saveImageData } from '@/modules/camera/store/imageReducer'
import { copyToCache, openedBeside } from '@/platform/files'
import { onLink, takeStartLink } from '@/platform/links'
import { dispatch, getState } from '@/store/handle'
import { logUrlError } from '@/utils/logger'
import { loginActions } from '../store/loginSlice'
import { checkExternalFile } from '../store/sessionActions'

/** "report.final" of ".../report.final.pdf", as people read it. */
function nameOfFile(link: string): string {
  const segment = new URL(link).pathname.split('/').at(-1) ?? ''
  return decodeURIComponent(segment).replace(/\.[^.]*$/, '')
}

async function takeFile(link: string) {
  const path = link.startsWith('content:')
    ? await copyToCache(link, `ledgora-${Date.now()}.pdf`)
    : link
  const file: PickedFile = {
    path,
    mimeType: 'application/pdf',
    name: nameOfFile(path),
    source: 'shared',
  }
  // Photos may wait in the viewer.
  const { files, isFromCamera } = getState().image
  dispatch(saveImageData({ isExternal: true, isFromCamera, files: [...files, file] }))
}

/** Takes a sign-in that was begun on the web, or a PDF that another app shares with this one. */
export async function handleLink(link: string) {
  try {
    const { protocol, host } = new URL(link)
    if (protocol === 'ledgora:' && host === 'login') dispatch(loginActions.setLoginFromWeb(true))
    if (protocol === 'file:' || protocol === 'content:') await takeFile(link)
  } catch (failure) {
    logUrlError(failure)
  }
}

/** A file that started the app waits for the unlock. */
async function handleStart() {
  const link = await takeStartLink()
  if (!link) return
  await handleLink(link)
  if (!link.startsWith('file:')) return
  const known = getState().image.files.map(({ path }) => path)
  for (const file of openedBeside(known)) await handleLink(file)
}

/** Listens to links from outside for the whole life of the app. */
export function useExternalLinkHandler() {
  useEffect(() => {
    handleStart().catch(logUrlError)
    return onLink(link => {
      void handleLink(link).then(() => dispatch(checkExternalFile()))
    })
  }, [])
}

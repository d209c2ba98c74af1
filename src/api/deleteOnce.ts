import { ledgoraApi } from './client'
import { sendOnce } from './sendOnce'

/** Deletes a record that an earlier try may have deleted unheard: after a lost answer `isDeleted` looks. */
export const deleteOnce = (
  url: string,
  id: number,
  isDeleted: () => Promise<boolean>,
  send: () => Promise<unknown> = () => ledgoraApi.delete({ url, id }),
) => sendOnce(['delete', url, id], send, async () => (await isDeleted()) || undefined)

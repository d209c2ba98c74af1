import { getDeviceLanguage } from '@/i18n/getDeviceLanguage'
import { TEXT, type TextKey } from '@/i18n/texts'
import { internationalize } from '@/i18n/translate'
import { createChannelGroup, createChannels, findChannelGroup } from '@/platform/push'
import { NOTIFICATION } from './notificationTypes'

/** One Android group with a channel for each type. Groups and types are named by their own texts. */
async function createAndroidNotificationChannelGroups(
  types: TextKey[],
  category: TextKey,
  language: string,
) {
  const nameOf = (key: TextKey) => internationalize({ language, textKey: TEXT[key] })
  const group = await findChannelGroup(category)
  const groupId = group?.id ?? (await createChannelGroup({ id: category, name: nameOf(category) }))
  // Other platforms have no groups, and so no channels.
  if (groupId) await createChannels(types.map(id => ({ id, name: nameOf(id), groupId })))
}

/** In the phone's language, like everything else in its settings. */
export async function createDefaultNotificationChannels() {
  const language = getDeviceLanguage()
  for (const { CATEGORY, TYPE } of Object.values(NOTIFICATION))
    await createAndroidNotificationChannelGroups(Object.values(TYPE), CATEGORY, language)
}

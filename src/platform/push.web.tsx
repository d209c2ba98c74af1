import { useEffect, useSyncExternalStore } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { config } from '@/config'
import { FONT_FAMILY } from '@/design-system/fontFamily'
import { observable } from '@/design-system/observable'
import type {
  Channel,
  ChannelGroup,
  LocalNotification,
  NotificationColors,
  NotificationHostProps,
  PushMessage,
} from './push'
import { storage } from './storage'

export type {
  Channel,
  ChannelGroup,
  LocalNotification,
  NotificationColors,
  NotificationHostProps,
  PushMessage,
}

/**
 * A browser has no push messages of the phone's kind. The service keeps a box for the token instead,
 * and the page empties it while somebody listens.
 */
const TOKEN = 'pushToken'
const BETWEEN_LOOKS = 4000

const listeners = new Set<(message: PushMessage) => void>()

/** False when this server keeps no boxes, and asking again would be in vain. */
async function emptyBox(): Promise<boolean> {
  const token = await storage.getItem(TOKEN)
  if (!token || document.hidden) return true
  const answer = await fetch(`${config.SERVER_URL}/push/${token}`)
  if (!answer.ok) return answer.status !== 404
  for (const message of (await answer.json()) as PushMessage[])
    listeners.forEach(listener => listener(message))
  return true
}

/** Looks into the box from time to time, until it is told to stop. */
function keepLooking() {
  let isStopped = false
  let timer: ReturnType<typeof setTimeout>
  const look = async () => {
    // Without a network the next look may do better.
    const goOn = await emptyBox().catch(() => true)
    if (goOn && !isStopped) wait()
  }
  const wait = () => {
    timer = setTimeout(() => void look(), BETWEEN_LOOKS)
  }
  wait()
  return () => {
    isStopped = true
    clearTimeout(timer)
  }
}

let stopLooking = () => {}

export const hasPushServices = (): Promise<boolean> => Promise.resolve(true)

export async function readPushToken(): Promise<string> {
  const kept = await storage.getItem(TOKEN)
  if (kept) return kept
  const bytes = crypto.getRandomValues(new Uint8Array(16))
  const token = Array.from(bytes, byte => byte.toString(16).padStart(2, '0')).join('')
  await storage.setItem(TOKEN, token)
  return token
}

export const deletePushToken = (): Promise<void> => storage.removeItem(TOKEN)

export function onPushMessage(listener: (message: PushMessage) => void): () => void {
  if (!listeners.size) stopLooking = keepLooking()
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
    if (!listeners.size) stopLooking()
  }
}

/** A page that isn't open receives nothing that could open it. */
export const onPushMessageOpened = (_listener: (message: PushMessage) => void) => () => {}

export const takeStartMessage = (): Promise<PushMessage | undefined> => Promise.resolve(undefined)

export const findChannelGroup = (_id: string): Promise<ChannelGroup | null> => Promise.resolve(null)

export const createChannelGroup = (_group: ChannelGroup): Promise<string | undefined> =>
  Promise.resolve(undefined)

export const createChannels = (_channels: Channel[]): Promise<void> => Promise.resolve()

export const hasChannel = (_id: string): Promise<boolean> => Promise.resolve(false)

const SHOWN_FOR = 8000

const pressListeners = new Set<(notification: LocalNotification) => void>()
const shown = observable<LocalNotification[]>([])

const putAway = (id: string) =>
  shown.set(shown.get().filter(notification => notification.id !== id))

export function onLocalNotificationPressed(
  listener: (notification: LocalNotification) => void,
): () => void {
  pressListeners.add(listener)
  return () => pressListeners.delete(listener)
}

export async function showLocalNotification({
  channelId: _channelId,
  ...notification
}: LocalNotification & { channelId: string }): Promise<void> {
  // One with the same id takes the place of the older, as on a phone.
  putAway(notification.id)
  shown.set([notification, ...shown.get()])
}

/** Draws local notifications at the top of the page. Stands once, at the app's root. */
export function NotificationHost({ colors, closeLabel }: NotificationHostProps) {
  const notifications = useSyncExternalStore(shown.subscribe, shown.get)
  return (
    <View style={styles.host} role="status" pointerEvents="box-none">
      {notifications.slice(0, 3).map(notification => (
        <Banner
          key={notification.id}
          notification={notification}
          colors={colors}
          closeLabel={closeLabel}
        />
      ))}
    </View>
  )
}

function Banner({
  notification,
  colors,
  closeLabel,
}: NotificationHostProps & { notification: LocalNotification }) {
  const { id, title, body } = notification

  useEffect(() => {
    const end = setTimeout(() => putAway(id), SHOWN_FOR)
    return () => clearTimeout(end)
  }, [id])

  const press = () => {
    putAway(id)
    pressListeners.forEach(listener => listener(notification))
  }

  return (
    <View style={[styles.banner, { backgroundColor: colors.surface, borderColor: colors.border }]}>
      <Pressable role="button" onPress={press} style={styles.texts}>
        <Text numberOfLines={1} style={[styles.title, { color: colors.title }]}>
          {title}
        </Text>
        <Text numberOfLines={3} style={[styles.body, { color: colors.message }]}>
          {body}
        </Text>
      </Pressable>
      <Pressable
        role="button"
        aria-label={closeLabel}
        onPress={() => putAway(id)}
        style={styles.close}
      >
        <Text style={[styles.cross, { color: colors.message }]}>×</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  host: {
    // The toolkit's types know only what phones have.
    position: 'fixed' as 'absolute',
    zIndex: 1000,
    top: 0,
    left: 0,
    right: 0,
    padding: 8,
    gap: 8,
    alignItems: 'center',
  },
  banner: {
    width: '100%',
    maxWidth: 440,
    flexDirection: 'row',
    borderRadius: 14,
    borderWidth: StyleSheet.hairlineWidth,
    boxShadow: '0 6px 24px rgba(0, 0, 0, 0.18)',
  },
  texts: { flex: 1, paddingVertical: 12, paddingLeft: 16, gap: 2 },
  title: { fontFamily: FONT_FAMILY, fontSize: 15, lineHeight: 20, fontWeight: '600' },
  body: { fontFamily: FONT_FAMILY, fontSize: 14, lineHeight: 19 },
  close: { width: 48, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
  cross: { fontSize: 22, lineHeight: 24 },
})

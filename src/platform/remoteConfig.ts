import { config } from '@/config'
import { inTime } from './longestWait'
import { storage } from './storage'

type Values = Record<string, unknown>

const STORED = 'remoteConfig'

let values: Promise<Values> | undefined

const isRecord = (value: unknown): value is Values =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

async function readStored(): Promise<Values> {
  const stored: unknown = JSON.parse((await storage.getItem(STORED)) ?? '{}')
  return isRecord(stored) ? stored : {}
}

const active = () => (values ??= readStored().catch((): Values => ({})))

/**
 * Fetches the values that the makers publish and makes them the active ones, now and at the next
 * starts. Rejects when they can't be had; those from before stay active.
 */
export async function fetchRemoteConfig(): Promise<void> {
  const answer = await inTime(fetch(config.REMOTE_CONFIG_URL, { cache: 'no-store' }))
  if (!answer.ok) throw new Error(`The remote configuration answered ${answer.status}`)
  const fetched: unknown = await answer.json()
  if (!isRecord(fetched)) throw new Error('The remote configuration is not a record')
  values = Promise.resolve(fetched)
  await storage.setItem(STORED, JSON.stringify(fetched))
}

/** An active value as text; undefined when it was never published. */
export async function readRemoteText(name: string): Promise<string | undefined> {
  const value = (await active())[name]
  if (value === undefined || value === null) return undefined
  return typeof value === 'string' ? value : JSON.stringify(value)
}

/** An active value as a yes or no; undefined when it was never published. */
export async function readRemoteFlag(name: string): Promise<boolean | undefined> {
  const text = await readRemoteText(name)
  return text === undefined ? undefined : /^(1|true|t|yes|y|on)$/i.test(text)
}

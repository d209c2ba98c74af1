import type { PermissionKind, PermissionStatus } from './permissions'

const STATUSES = { granted: 'granted', prompt: 'denied', denied: 'blocked' } as const

const QUERIES: Partial<Record<PermissionKind, string>> = {
  camera: 'camera',
  location: 'geolocation',
}

/** What a browser asks by itself when it comes to it, as for a file, counts as granted. */
export async function checkPermission(kind: PermissionKind): Promise<PermissionStatus> {
  const name = QUERIES[kind]
  if (!name) return 'granted'
  try {
    return STATUSES[(await navigator.permissions.query({ name: name as PermissionName })).state]
  } catch {
    // Some browsers don't tell before they are asked.
    return 'denied'
  }
}

const questions: Partial<Record<PermissionKind, () => Promise<unknown>>> = {
  camera: async () => {
    const stream = await navigator.mediaDevices.getUserMedia({ video: true })
    stream.getTracks().forEach(track => track.stop())
  },
  location: () =>
    new Promise((resolve, reject) => navigator.geolocation.getCurrentPosition(resolve, reject)),
}

export async function requestPermission(kind: PermissionKind): Promise<PermissionStatus> {
  try {
    await questions[kind]?.()
    return 'granted'
  } catch (failure) {
    if (failure instanceof DOMException && failure.name === 'NotFoundError') return 'unavailable'
    return checkPermission(kind)
  }
}

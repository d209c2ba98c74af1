import {
  checkPermission,
  type PermissionKind,
  type PermissionStatus,
  requestPermission,
} from './permissions'

/** The status, after the system's question where that can still be asked. */
export async function requestIfNeeded(kind: PermissionKind): Promise<PermissionStatus> {
  const status = await checkPermission(kind)
  return status === 'denied' ? requestPermission(kind) : status
}

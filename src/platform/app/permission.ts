import type { Platform } from '../types'

/** Granted at once where the system asks by itself when the thing is used. */
const asksByItself = (permission: string) =>
  plus.os.name === 'iOS' ||
  // Android 13 has no such permission any more and would always refuse it.
  (permission === 'WRITE_EXTERNAL_STORAGE' && parseInt(plus.os.version ?? '') >= 13)

export const askPermission: Platform['askPermission'] = async (permission) =>
  asksByItself(permission) ||
  new Promise((resolve) =>
    plus.android.requestPermissions(
      [`android.permission.${permission}`],
      ({ granted }: { granted: string[] }) => resolve(granted.length > 0),
      () => resolve(false),
    ),
  )

/**
 * How a member of the organisation is called. `mode` is the site's choice: 0 real name, 1 nickname with the real
 * name in brackets, 2 nickname.
 */
export function displayName(nickname: string, realName: string, mode?: number | string): string {
  if (!realName) return nickname
  if (mode === undefined) return nickname + realName
  if (Number(mode) === 0) return realName
  return Number(mode) === 2 ? nickname : `${nickname}(${realName})`
}

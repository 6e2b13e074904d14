/** Shows a short text; nothing when there is none. */
export function msg(
  title: unknown,
  duration = 1500,
  mask = false,
  icon: 'none' | 'success' | 'error' = 'none',
) {
  if (title) uni.showToast({ title: String(title), duration, mask, icon })
}

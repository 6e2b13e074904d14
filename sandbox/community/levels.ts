import type { Grade, User } from '../../src/types/user'

export const topLevel = 15

/** The experience with which a level begins. */
export const startOf = (level: number) => 50 * level * (level - 1)

export const gradeAt = (level: number): Grade => ({
  icon: `/api/badges/level-${level}.svg`,
  new_name: [level],
  grade: level,
})

export function levelOf({ exp }: Pick<User, 'exp'>) {
  let level = 1
  while (level < topLevel && Number(exp) >= startOf(level + 1)) level++
  return level
}

/** Adds to a member's experience, which may bring the next level. */
export function learn({ user }: { user: User }, experience: number) {
  user.exp = Number(user.exp ?? 0) + experience
  user.grade = gradeAt(levelOf(user))
}

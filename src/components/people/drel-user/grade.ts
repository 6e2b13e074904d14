import type { Grade } from '@/types/user'

/** In design units: the badge of a grade of two digits is wider. */
export const gradeWidth = (grade: Grade | undefined) => (Number(grade?.new_name?.[0]) >= 10 ? 58 : 52)

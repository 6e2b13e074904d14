import type { glyphs } from '@/components/drel-icon/glyphs'

/** How a choice of a sheet looks: with a picture of the back-end or a drawing of our own. */
export interface ShareEntry {
  text: string
  /** address of a picture */
  icon?: string
  /** the picture is as large as a drawing, not as large as a logo */
  small?: boolean
  newIcon?: keyof typeof glyphs
  iconColor?: string
  textColor?: string
  bgColor?: string
}

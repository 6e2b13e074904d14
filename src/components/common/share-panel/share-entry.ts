import type { glyphs } from '@/components/common/drel-icon/glyphs'

/** How a choice of a sheet looks: with a picture of the back-end or a drawing of our own. */
export interface ShareEntry {
  text: string
  /** address of a picture */
  icon?: string
  /** the picture is as large as a drawing, not as large as a logo */
  small?: boolean
  newIcon?: keyof typeof glyphs
  /** the drawing stands a quarter turn anticlockwise */
  turned?: boolean
  iconColor?: string
  textColor?: string
  bgColor?: string
}

/** A choice of a share sheet, told apart by its code. */
export interface ShareChoice extends ShareEntry {
  type: number
}

export interface ConfirmOptions {
  /** stacking order */
  z?: number
  /** whether the screen below is dimmed */
  mask?: boolean
  title?: string
  content?: string
  /** shows the host's slot in place of `content` */
  slot?: boolean
  /** texts of the buttons; without one there is no such button */
  cancelText?: string | false
  confirmText?: string | false
  confirmFn?: () => void
  cancelFn?: () => void
  /** milliseconds after which the dialog closes by itself; 0 for never */
  closeTime?: number
}

export const firstOptions: ConfirmOptions = {
  z: 9999,
  mask: true,
  title: '提示',
  content: '无限进步，让我们一起加油！',
  cancelText: '稍后再说',
  confirmText: '确定',
  closeTime: 0,
}

/** The options of the next question: what isn't given stays, but for what the buttons do. */
export const nextOptions = (last: ConfirmOptions, given: ConfirmOptions): ConfirmOptions => ({
  ...last,
  confirmFn: undefined,
  cancelFn: undefined,
  ...given,
})

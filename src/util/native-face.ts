/** Native screens know a typeface only by a rule of their own. */
export const addNativeFace = (fontFamily: string, address: string) =>
  (uni.requireNativePlugin('dom') as { addRule(kind: string, rule: object): void }).addRule('fontFace', {
    fontFamily,
    src: `url('${address}')`,
  })

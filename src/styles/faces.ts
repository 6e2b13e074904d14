/** The app's typefaces, and the files in which the back-end keeps them. */
export const faces = {
  PuHui: 'AlibabaPuHuiTi_2_55_Regular.woff2',
  PuHui75: 'AlibabaPuHuiTi_2_75_SemiBold.woff2',
  PuHuiNum75: 'subset-AlibabaPuHuiTi_2_75_SemiBold.woff2',
  PuHuiNum95: 'subset-AlibabaPuHuiTi_2_95_ExtraBold.woff2',
  YouSheBiaoTiHeiWf: 'YouSheBiaoTiHei.woff2',
  ysbicon: 'YouSheBiaoTiHei-2.ttf',
}

/** Natively rendered screens get the face of all their texts as a plain font. */
export const nativeFaces = { ...faces, PuHui: 'AlibabaPuHuiTi-2-55-Regular.ttf' }

import { getStaticFilePath } from '@/composables/pictures'

const families = {
  PuHui: 'AlibabaPuHuiTi_2_55_Regular.woff2',
  PuHui75: 'AlibabaPuHuiTi_2_75_SemiBold.woff2',
  PuHuiNum75: 'subset-AlibabaPuHuiTi_2_75_SemiBold.woff2',
  PuHuiNum95: 'subset-AlibabaPuHuiTi_2_95_ExtraBold.woff2',
  YouSheBiaoTiHeiWf: 'YouSheBiaoTiHei.woff2',
  ysbicon: 'YouSheBiaoTiHei-2.ttf',
}

/** The back-end serves the app's faces; until they are there, the phone's own show. */
export function loadFonts() {
  for (const [family, file] of Object.entries(families))
    uni.loadFontFace({ global: true, family, source: `url("${getStaticFilePath(file)}")`, fail() {} })
}

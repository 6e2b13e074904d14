/*
 * Draws sample licences as SVG certificates from a title, a number and a few lines of text.
 */
import type { Drawings } from './icon'

/**
 * Lines stand 40 apart from y = 196, so three end at 276, just above the seal, whose top is at
 * 280; a fourth would sit level with it at 316. Text goes into the markup as it is, so it must not
 * hold "<" or "&". The number is followed by a mark that calls it an example.
 */
const licence =
  (title: string, number: string, ...lines: string[]) =>
  () =>
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 424" font-family="PingFang SC,Noto Sans CJK SC,sans-serif"><rect width="600" height="424" fill="#fdfaf1"/><rect x="16" y="16" width="568" height="392" fill="none" stroke="#c8a860" stroke-width="6"/><text x="300" y="96" text-anchor="middle" font-size="38" font-weight="700" fill="#5c4a1e">${title}</text><text x="300" y="134" text-anchor="middle" font-size="16" fill="#8a7a50">编号 ${number}（示例）</text>${lines
      .map((line, row) => `<text x="64" y="${196 + row * 40}" font-size="20" fill="#4a4030">${line}</text>`)
      .join(
        '',
      )}<circle cx="488" cy="326" r="46" fill="none" stroke="#d8482f" stroke-width="5" opacity=".7"/><text x="488" y="335" text-anchor="middle" font-size="26" fill="#d8482f" opacity=".8">★</text></svg>`

/** What the company that runs the site is allowed to do. */
export const licences: Drawings = {
  'licences/business': licence(
    '营业执照',
    '91330000EXAMPLE01X',
    '名称　杭州乡居营造科技有限公司',
    '类型　有限责任公司',
    '住所　浙江省杭州市余杭区稻香路 18 号',
  ),
  'licences/telecom': licence(
    '增值电信业务经营许可证',
    '浙B2-20260018',
    '业务种类　信息服务业务',
    '覆盖范围　浙江省',
    '有效期至　2031 年 3 月',
  ),
  'licences/publishing': licence(
    '出版物经营许可证',
    '新出发浙零字第 0618 号',
    '经营范围　图书、图纸零售',
    '经营方式　网络销售',
    '有效期至　2030 年 9 月',
  ),
}

/*
 * Draws the daily fortune: a tall morning sky, a few icons, and a paper slip for each numbered
 * result. The number at the end of the path picks a row of the table, and the row's words and
 * emblem are set into one SVG. A number outside the table gives no drawing.
 */
import { icon, type Draw, type Drawings } from './icon'

/**
 * A ready-made attribute for the slip's text group; the fonts hold single names without quotes, as
 * the attribute itself is quoted.
 */
const serif = 'font-family="Songti SC,Noto Serif CJK SC,Noto Serif SC,serif"'

/** A misty morning in the hills. */
const morning: Draw = () =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 1624" width="750" height="1624"><defs><linearGradient id="s" x2="0" y2="1"><stop stop-color="#c9dcff"/><stop offset=".3" stop-color="#eaf1ff"/><stop offset="1" stop-color="#f7f8fa"/></linearGradient><linearGradient id="h" x2="0" y2="1"><stop stop-color="#337fff" stop-opacity=".3"/><stop offset="1" stop-color="#337fff" stop-opacity="0"/></linearGradient></defs><rect width="750" height="1624" fill="url(#s)"/><circle cx="590" cy="250" r="64" fill="#fff" fill-opacity=".75"/><circle cx="590" cy="250" r="110" fill="#fff" fill-opacity=".3"/><g fill="url(#h)"><path d="M0 470q70-50 130-130t120-20 110 60 130-90 120 40 140 60v500H0z" opacity=".5"/><path d="M0 600q90-20 170-90t150 10 150 20 130-50 150 50v440H0z" opacity=".6"/><path d="M0 700q140-80 280-30t250-40 220 20v400H0z" opacity=".7"/></g><path d="M110 200q14-14 28 0 14-14 28 0M180 250q10-10 20 0 10-10 20 0" fill="none" stroke="#337fff" stroke-opacity=".5" stroke-width="3" stroke-linecap="round"/></svg>`

/** How lucky, a sign, two lines, what to do and what to leave. */
const slips = [
  ['大吉', 'sunrise-over-mountains', '晨光先照新檐角', '燕子衔泥到我家', '上梁封顶', '临时改图'],
  ['上吉', 'cherry-blossom', '一池春水映青瓦', '两树桃花开小院', '种树挖塘', '夜里动工'],
  ['中吉', 'teapot', '石阶慢慢铺到顶', '好茶慢慢等人来', '铺路砌墙', '催促工期'],
  ['小吉', 'herb', '雨后竹林添新笋', '灯前图纸改三分', '细看图纸', '匆忙下单'],
  ['平', 'cloud', '云过山头不必追', '门前自有路来回', '打扫庭院', '搬动灶台'],
  ['上吉', 'fire', '炉火正红锅正热', '远人今夜要归来', '生火待客', '独自登高'],
  ['大吉', 'hut', '木香满屋梁初稳', '笑语盈门客自来', '请客吃饭', '斤斤计较'],
  ['中吉', 'door', '旧门换上新铜环', '轻轻一扣好事来', '修门换锁', '门前堆物'],
  ['小吉', 'sheaf-of-rice', '窗外麦田黄半亩', '心中主意定三分', '量尺定价', '一日三变'],
  ['平', 'wind-face', '风大且把窗关好', '天晴再晒被和瓜', '检查屋顶', '雨天浇筑'],
  ['上吉', 'full-moon', '月到中庭人未睡', '一壶新茶话新居', '邻里闲谈', '熬夜算账'],
  ['大吉', 'snowflake', '瑞雪一场铺满地', '来年屋里好收成', '约定工匠', '忘记关水'],
]

const slip: Draw = (name) => {
  // Names count from 1 and rows from 0: "3" takes slips[2], the one with the teapot. For "0", "13"
  // or a word there is no row, and the empty array leaves all six values undefined.
  const [luck, sign, first, second, good, bad] = slips[Number(name) - 1] ?? []
  if (!luck) return undefined
  // Nests the icon as an inner SVG. Only the first "<svg" is replaced, and the icon keeps its own
  // viewBox, so it scales into the 120 square. Starting at x = 255 puts its middle at 315, half
  // the slip's width.
  const emblem = icon(
    'fluent-emoji-flat',
    sign,
  )(sign)?.replace('<svg', '<svg x="255" y="150" width="120" height="120"')
  // Here x is the middle of the circle and its word; the text is centred 96 further right. For x =
  // 122 that is 218, so four characters of 28 run from 162 to 274, clear of the circle's edge at
  // 148.
  const advice = (word: string, text: string, x: number, colour: string) =>
    `<circle cx="${x}" cy="694" r="26" fill="${colour}" fill-opacity=".1"/><text x="${x}" y="704" font-size="28" fill="${colour}">${word}</text><text x="${x + 96}" y="704" font-size="28" fill="#000" fill-opacity=".65">${text}</text>`
  // The heading prints the name as it came, not the parsed number. The group centres its texts, so
  // the x values are middles.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 630 800" width="630" height="800"><rect width="630" height="800" fill="#fff"/><rect x="24" y="24" width="582" height="752" rx="20" fill="none" stroke="#337fff" stroke-opacity=".3" stroke-width="2"/><rect x="34" y="34" width="562" height="732" rx="14" fill="none" stroke="#337fff" stroke-opacity=".15"/><g text-anchor="middle" ${serif}><text x="315" y="110" font-size="28" letter-spacing="6" fill="#000" fill-opacity=".4">第${name}签</text>${emblem}<text x="315" y="392" font-size="92" font-weight="700" fill="#337fff">${luck}</text><text x="315" y="492" font-size="38" letter-spacing="6" fill="#000" fill-opacity=".85">${first}</text><text x="315" y="556" font-size="38" letter-spacing="6" fill="#000" fill-opacity=".85">${second}</text><path d="M90 620h450" stroke="#000" stroke-opacity=".06" stroke-width="2"/>${advice('宜', good, 122, '#337fff')}${advice('忌', bad, 370, '#ff6f2e')}</g></svg>`
}

/** The daily fortune: its sky, what is chosen there, and the slips that are drawn. */
export const luck: Drawings = {
  'luck/bg': morning,
  'luck/man': icon('fluent-emoji-flat', 'man'),
  'luck/girl': icon('fluent-emoji-flat', 'woman'),
  'luck/on': icon('fluent', 'checkmark-circle-24-filled'),
  'luck/off': icon('fluent', 'circle-24-regular', '#bfbfbf'),
  'luck/res/*': slip,
}

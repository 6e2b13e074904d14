/*
 * Draws the ranking screens' pictures: medals and icons, a cover for the sign-in list, and titles
 * that are text set as SVG. A title comes in two looks, bold and dark or smaller and grey, and
 * many tabs have a key for each. All text is drawn with the viewer's own sans-serif font.
 */
import { icon, type Draw, type Drawings } from './icon'

/**
 * Also decides the weight: words sets text in this very colour at 700 and any other at 500.
 */
const ink = '#262626'
const faint = '#99a3b6'

/** Titles are words, as large as they are drawn. */
const words =
  (text: string, colour = ink, size = 18): Draw =>
  () => {
    // Counts one full square per character, plus 1 at each end: three characters at 18 give 56.
    // This holds for the Chinese titles here; Latin letters are narrower and would leave space at
    // the end.
    const width = text.length * size + 2
    // The baseline sits 0.36 of the font size below the middle of the 22 high box, at 17.48 for
    // size 18 and 16.76 for 16, so both sizes look centred.
    return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="22" viewBox="0 0 ${width} 22"><text x="1" y="${11 + size * 0.36}" font-family="sans-serif" font-weight="${colour === ink ? 700 : 500}" font-size="${size}" fill="${colour}">${text}</text></svg>`
  }
/**
 * The quiet look of a title: two characters take 34 across, against 38 in the dark one.
 */
const plain = (text: string) => words(text, faint, 16)

const signCover: Draw = () => {
  // The drawing ignores the name it is called with, so an empty one will do. Its 128 square from
  // (500, 36) has its middle at (564, 100), the centre of the pale circle.
  const calendar = icon(
    'fluent-emoji-flat',
    'spiral-calendar',
  )('')?.replace('<svg ', '<svg x="500" y="36" width="128" height="128" ')
  // The calendar goes in last, so that it lies over the circle.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="686" height="200" viewBox="0 0 686 200"><defs><linearGradient id="g"><stop stop-color="#337fff"/><stop offset="1" stop-color="#7db4ff"/></linearGradient></defs><rect width="686" height="200" fill="url(#g)"/><circle cx="564" cy="100" r="84" fill="#fff" fill-opacity=".18"/><text x="48" y="92" font-family="sans-serif" font-weight="700" font-size="40" fill="#fff">谁起得最早</text><text x="48" y="140" font-family="sans-serif" font-size="26" fill="#fff" fill-opacity=".85">看看今天的签到榜</text>${calendar}</svg>`
}

/** The titles of the rankings, and what marks who leads. */
export const ranking: Drawings = {
  'ranking/one': icon('fluent-emoji-flat', '1st-place-medal'),
  'ranking/second': icon('fluent-emoji-flat', '2nd-place-medal'),
  'ranking/three': icon('fluent-emoji-flat', '3rd-place-medal'),
  'ranking/marshalling': icon('fluent-emoji-flat', 'crown'),

  'ranking/rank': words('排行榜'),
  'ranking/hot-comment': words('热评榜'),
  'ranking/topic': words('话题榜'),
  'ranking/hot-search': words('热搜榜'),
  'ranking/popularity': words('人气榜'),
  'ranking/score': words('积分榜'),
  'ranking/sign': words('签到榜'),
  'ranking/sign-cover': signCover,
  'ranking/number-symbol-square-20-filled': icon('fluent', 'number-symbol-square-20-filled'),
  'ranking/number-symbol-square-20-filled-search': icon('fluent', 'fire-20-filled', '#ff4d4f'),
  'ranking/ribbon-star-20-filled': icon('fluent', 'ribbon-star-20-filled', '#ff9f1a'),
  'ranking/calendar-24-filled': icon('fluent', 'calendar-24-filled', '#16b364'),

  'ranking/post': plain('帖子'),
  'ranking/dynamic': plain('动态'),
  'ranking/video': plain('视频'),
  'ranking/real-time-info': plain('资讯'),
  'ranking/post-hot-rank-2': words('帖子热评榜'),
  'ranking/dynamic-hot-rank-2': words('动态热评榜'),
  'ranking/video-hot-rank-2': words('视频热评榜'),
  'ranking/real-time-info-2': words('资讯热评榜'),
  'ranking/active-post': words('帖子'),
  'ranking/active-dynamic': words('动态'),
  'ranking/active-video': words('视频'),
  'ranking/active-new': words('资讯'),

  'ranking/default-all': plain('总榜'),
  'ranking/active-all': words('总榜'),
  'ranking/default-week': plain('周榜'),
  'ranking/active-week': words('周榜'),
  'ranking/day-sign': plain('今日'),
  'ranking/day-sign-active': words('今日签到'),
  'ranking/continuous-sign': plain('连续'),
  'ranking/continuous-sign-active': words('连续签到'),
  'ranking/total-sign': plain('累计'),
  'ranking/total-sign-active': words('累计签到'),
}

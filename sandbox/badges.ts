const levels = ['#8fa3bf', '#5aa86f', '#337fff', '#8a63e6', '#e0852d', '#d8482f']

const tablet = (text: string, colour: string, width = 52) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} 32" width="${width}" height="32"><rect width="${width}" height="32" rx="8" fill="${colour}"/><text x="${width / 2}" y="22.5" text-anchor="middle" font-family="PingFang SC,Noto Sans CJK SC,sans-serif" font-weight="700" font-size="19" fill="#fff">${text}</text></svg>`

const seal = (colour: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><circle cx="16" cy="16" r="16" fill="#fff"/><circle cx="16" cy="16" r="14" fill="${colour}"/><path d="M9 11.5l7 10 7-10" fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"/></svg>`

/** Stands before the notices, 160 by 48. */
const notice =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 48" width="160" height="48"><path d="M6 20v9h6l11 8V12l-11 8zM29 17q6 7.5 0 15M34 12q10 12.5 0 25" fill="none" stroke="#337fff" stroke-width="4" stroke-linejoin="round" stroke-linecap="round"/><text x="50" y="35" font-family="PingFang SC,Noto Sans CJK SC,sans-serif" font-weight="800" font-size="30" fill="#337fff">乡居报</text></svg>'

const named: Record<string, string> = {
  gold: seal('#f0a020'),
  blue: seal('#337fff'),
  keeper: tablet('版主', '#508bfe'),
  warden: tablet('总管', '#d8482f'),
  notice,
  member: tablet('会员', '#c8963e', 58),
}

/** Draws what stands beside a member's name: "level-12", a certification, an office. */
export function badge(name: string): string | undefined {
  const level = Number(/^level-(\d{1,2})$/.exec(name)?.[1])
  if (level) return tablet(`Lv${level}`, levels[Math.min(5, Math.floor(level / 3))], level < 10 ? 52 : 58)
  return Object.hasOwn(named, name) ? named[name] : undefined
}

// The app's accents, for what style sheets don't reach: icons, switches, drawn pictures. `uni.scss` has them as `$accent`
// and `$mall`, `pages.json` for what the system draws.
export const accent = '#337fff'
export const accentSoft = 'rgba(51, 127, 255, 0.1)'
export const mallAccent = '#ff6f2e'

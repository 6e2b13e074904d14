// Posted text is data: what isn't named here isn't shown.

const asPosted =
  'a abbr b big blockquote br caption center cite code dd del div dl dt em h1 h2 h3 h4 h5 h6 hr i img ins li mark ' +
  'ol p pre q s small span strong sub sup table tbody td tfoot th thead tr u ul'
const asDiv = 'address article aside details figure footer form header main section'
const tags = new Map([
  ...asPosted.split(' ').map((tag) => [tag, tag] as const),
  ...asDiv.split(' ').map((tag) => [tag, 'div'] as const),
  ['figcaption', 'p'],
  ['summary', 'p'],
  ['font', 'span'],
  ['strike', 's'],
])

/** The tag that a posted one is drawn as. Of one that isn't drawn the text stays. */
export const drawnAs = (tag: string) => tags.get(tag)

const silent = new Set(
  (
    'applet audio button datalist iframe math noembed noframes noscript object script select style svg template ' +
    'textarea title video'
  ).split(' '),
)

/** Tags whose text isn't meant to be read. */
export const isSilent = (tag: string) => silent.has(tag)

/** Drawn tags that hold nothing. */
export const isVoid = (tag: string) => /^(br|hr|img)$/.test(tag)

const colour = /^(#[\da-f]{3,8}|rgba?\([\d., ]+\)|[a-z]+)$/i
const words = /^[a-z\d -]+$/i
const indent = /^\d{1,2}(\.\d+)?(px|pt|em)$/
const shown = new Map([
  ['background', colour],
  ['background-color', colour],
  ['color', colour],
  ['font-size', /^\d{2}(\.\d+)?(px|pt)$/],
  ['font-style', words],
  ['font-weight', words],
  ['margin-left', indent],
  ['padding-left', indent],
  ['text-align', words],
  ['text-decoration', words],
  ['text-indent', indent],
  ['vertical-align', words],
])

const space = /^(\d{1,2}(\.\d+)?(px|pt|em)? ?){1,4}$/
/** What only other readers of a text show: whoever edits it here doesn't take that from them. */
const edited = new Map([
  ...shown,
  ['font-family', /^[\w ,"'\u4e00-\u9fff-]+$/],
  ['letter-spacing', space],
  ['line-height', space],
  ['margin', space],
  ['margin-bottom', space],
  ['margin-top', space],
])

/** What a style says about the text itself: nothing posted may leave its place or cover the screen. */
const safeStyle = (styles: Map<string, RegExp>) => (style: string) =>
  style
    .split(';')
    .map((rule) => rule.replace(/!important/i, '').split(':'))
    .map(([name, ...value]) => [name.trim().toLowerCase(), value.join(':').trim()])
    .filter(([name, value]) => styles.get(name)?.test(value))
    .map((rule) => rule.join(':'))
    .join(';')
export const shownStyle = safeStyle(shown)
export const editedStyle = safeStyle(edited)

/** An address of one of these schemes, or of the app itself; nothing for others. */
function safeAddress(address: string, schemes: RegExp) {
  // Browsers read over blanks, also in the middle of "java script:".
  const read = address.replace(/^[\0-\x20]+|[\t\r\n]/g, '').replace(/^\/\//, 'https://')
  return !/^[^/?#]*:/.test(read) || schemes.test(read) ? read : ''
}
export const safeLink = (address = '') => safeAddress(address, /^(https?|tel|mailto):/i)
export const safeMedia = (address = '') =>
  safeAddress(address, /^(https?:|data:image\/(png|jpe?g|gif|webp);base64,)/i)

import { describe, expect, it } from 'vitest'
import { commentHtml } from '@/components/community/drel-comment/comment-text'
import { bodyHtml } from '@/components/community/post-screen/post-parts'
import { harmless } from '@/components/media/u-parse/harmless'
import { blocksOf, type Block } from '@/components/media/u-parse/html-nodes'
import { parseEmotion } from '@/emoji/parseEmotion'

function read(html: string) {
  const reader = blocksOf(html)
  const steps: Block[][] = []
  for (;;) {
    const { value, done } = reader.next()
    steps.push(value)
    if (done) return steps
  }
}

/** What is drawn, written as HTML again. */
function drawn(html: string) {
  const markup = (node: UniHelper.RichTextNode): string => {
    if (node.type === 'text') return node.text
    const attrs = Object.entries(node.attrs ?? {}).map(([name, value]) => ` ${name}="${value}"`)
    return `<${node.name}${attrs.join('')}>${node.children ? `${node.children.map(markup).join('')}</${node.name}>` : ''}`
  }
  return read(html)
    .flat()
    .map((block) =>
      block.kind === 'text' ? block.nodes.map(markup).join('') : `{${block.kind} ${block.src}}`,
    )
    .join('')
}

const tagsOf = (nodes: UniHelper.RichTextNode[]): string[] =>
  nodes.flatMap((node) => (node.type === 'text' ? [] : [node.name, ...tagsOf(node.children ?? [])]))

const hostile = [
  ['<script>alert(1)</script>好', '好'],
  ['<scr<script>ipt>alert(1)</script>好', 'ipt>alert(1)好'],
  ['<p onclick="alert(1)" id="app" class="mask">好</p>', '<p>好</p>'],
  ['<img src=x onerror=alert(1)>', '{picture x}'],
  ['<img src="javascript:alert(1)"><img src="data:image/svg+xml;base64,PHN2Zz4=">好', '好'],
  ['<iframe src="https://evil.test">好</iframe><object data="x"></object><embed src="x">', ''],
  ['<svg onload=alert(1)><a href="https://evil.test">坏</a></svg><math>坏</math>', ''],
  ['<a href="javascript:alert(1)">好</a>', '<span>好</span>'],
  ['<a href=" java\nscript:alert(1)">好</a>', '<span>好</span>'],
  ['<a href="&#106;avascript&colon;alert(1)">好</a>', '<span>好</span>'],
  ['<a href="intent://pay#Intent;end">好</a>', '<span>好</span>'],
  ['<video src="file:///data/token"></video>', ''],
  ['<p style="position:fixed;top:0;margin-top:-900px;color:red">好</p>', '<p style="color:red">好</p>'],
  ['<p style="background:url(https://evil.test/seen);color:expression(alert(1))">好</p>', '<p>好</p>'],
  [
    '<p style="text-align:center;z-index:9!important;COLOR: #FFF !important">好</p>',
    '<p style="text-align:center;color:#FFF">好</p>',
  ],
  ['<form action="https://evil.test"><input name="password"><button>登录</button>好</form>', '<div>好</div>'],
  [
    '<style>body{display:none}</style><link rel=stylesheet href=x><base href=x><meta http-equiv=refresh>好',
    '好',
  ],
  ['<!--[if IE]><script>alert(1)</script><![endif]-->好', '好'],
  ['&lt;script&gt;alert(1)&lt;/script&gt; &amp;lt;', '<script>alert(1)</script> &amp;lt;'],
  ['<p><b>没有<i>关上', '<p><b>没有<i>关上</i></b></p>'],
  ['</div></p>好<td>格', '好<td>格</td>'],
] as const

describe('of hostile HTML', () => {
  it.each(hostile)('only what can do no harm is drawn: %s', (html, harmless) =>
    expect(drawn(html)).toBe(harmless),
  )

  it.each(hostile)('all is text in a comment: %s', (html) => {
    const blocks = read(commentHtml({ content: html })).flat()
    const elements = blocks.flatMap((block) => (block.kind === 'text' ? tagsOf(block.nodes) : [block.kind]))
    expect(elements.filter((tag) => !['p', 'br'].includes(tag))).toEqual([])
  })

  it('endless nesting ends', () => {
    expect(drawn(`好${'<div>'.repeat(100000)}`)).toBe('好')
    expect(drawn(`${'<b>'.repeat(1000)}好`)).toMatch(/^(<b>){1,50}好(<\/b>){1,50}$/)
  })
})

it.each(['<img', '<img src="x" style="', '<td rowspan="99" colspan="99">', '[Kiss'])(
  'a megabyte of %s is read in no time and laid out in little',
  (piece) => {
    const html = piece.repeat(1e6 / piece.length)
    const blocks = read(bodyHtml(html)).flat()
    read(commentHtml({ content: html }))
    const tags = blocks.flatMap((block) => (block.kind === 'text' ? tagsOf(block.nodes) : []))
    expect(tags.length).toBeLessThan(6000)
  },
)

it.each([
  ['<h2 class="ql-align-center">瓦 &amp; <b>砖</b></h2><hr><ol><li data-list="1">一</li></ol>'],
  // Each tag stands around a text once, with the looks of all: an editor takes minutes for many around every line.
  [
    `${'<b><i>'.repeat(7)}<span class="ql-size-large" style="color:red"><span style="Color: blue">梁<br>柱`,
    '<b><i><span class="ql-size-large" style="color:blue">梁</span></i></b>' +
      '<br><b><i><span class="ql-size-large" style="color:blue">柱</span></i></b>',
  ],
  ['<p><img src="/a.png" alt="&lt;" width="100%"><br><a href="https://b.test/?c&amp;d">院</a></p>'],
  ['<svg><style>p {}</style></svg><p onclick="x">墙<a href="java\tscript&colon;x">瓦', '<p>墙<a>瓦</a></p>'],
  [
    `<img src="a" alt='" onerror=x y="'><<script>x</script>`,
    '<img src="a" alt="&quot; onerror=x y=&quot;">&lt;',
  ],
  // The framework covers the screen with what has such a class.
  ['<img class="uni-mask ql-align-center" src="/a.png">', '<img class="ql-align-center" src="/a.png">'],
  // Editors drop the text of tags that they don't know.
  [
    '<section><font color="#f00">红</font><small>小</small></section>',
    '<div><span style="color:#f00">红</span><span>小</span></div>',
  ],
  [
    '<center>中<q>重</q></center><figcaption>图</figcaption>',
    '<div style="text-align:center">中<span>重</span></div><p>图</p>',
  ],
  // They know no colours of a whole line, such as a heading's white on blue, and end each format where a link begins.
  [
    '<p style="background:blue;color:#fff;line-height:2"><b>梁<a href="/a">柱</a></b></p>',
    '<p style="background:blue;color:#fff;line-height:2"><b><span style="background:blue;color:#fff">梁</span></b>' +
      '<a href="/a"><b><span style="background:blue">柱</span></b></a></p>',
  ],
  // What pages of the web say about all their letters takes nothing from those that stand out.
  [
    '<div style="font-weight:400;font-size:16px">一<b>二</b><h2>三</h2></div>',
    '<div style="font-weight:400;font-size:16px"><span style="font-weight:400;font-size:16px">一</span>' +
      '<b><span style="font-size:16px">二</span></b><h2>三</h2></div>',
  ],
  ['<p style="margin-top:-260px;text-indent:-900px;font-size:0">广告</p>', '<p>广告</p>'],
  ['3<5 &amp;\n&lt;<ul>\n <li>一</li></ul>', '3&lt;5 &amp;<br>&lt;<ul>\n <li>一</li></ul>'],
  ['<i class="ql-size-small ql-video" src="//a.test">\\</i>', '<i class="ql-size-small">&#92;</i>'],
])('an editor gets %s', (html, given = html) => expect(harmless(html)).toBe(given))

describe('a comment', () => {
  it.each([
    ['keeps honest signs', '预算<20万，3>2，<b>粗</b> &', '预算<20万，3>2，<b>粗</b>\u00a0&amp;'],
    ['keeps lines and entities', '一\n二<br />&lt;三&gt;&amp;', '一<br>二<br><三>&amp;'],
    ['keeps paragraphs, not their looks', '<p style="font-size:99px">一</p><p>二</p>', '一<br>二'],
    [
      'shows pictures of the back-end',
      '看<img class="x" src="/api/public/a b.png"/>',
      '看{picture /api/public/a b.png}',
    ],
    [
      'shows no others',
      '<img src="https://evil.test/api/a.png">',
      '<img\u00a0src="https://evil.test/api/a.png">',
    ],
  ])('%s', (_, content, shown) => expect(drawn(commentHtml({ content }))).toBe(shown))

  it('says in colour whom it answers, whatever their name', () =>
    expect(drawn(commentHtml({ label: '@<b>&lt;:', content: '好' }))).toBe(
      '<span style="color:#337fff">@<b>&amp;lt;:</span> 好',
    ))
})

describe('a posted text', () => {
  it.each([
    ['makes room for pictures', '一<br><img src="/a b.jpg"><br>二', '一<br>{picture /a b.jpg}二'],
    [
      'keeps emoji in the line',
      '好<img src="/public/static/emoji/emojistatic/Zzz.png">的',
      '好<img src="/public/static/emoji/emojistatic/Zzz.png" class="emoji">的',
    ],
    [
      'goes on counting after a picture in a list',
      '<ol><li>一</li><li>二<img src="/a.jpg">二</li><li>三</li></ol>',
      '<ol><li>一</li><li>二</li></ol>{picture /a.jpg}<ol class="more" start="2"><li class="more">二</li><li>三</li></ol>',
    ],
    [
      'keeps joined cells and pictures in a table',
      '<table><tr><td colspan="2" rowspan="3">一<img src="/a.jpg"></td><td></td></tr></table>',
      '<table><tr><td colspan="2" rowspan="3">一<img src="/a.jpg"></td><td></td></tr></table>',
    ],
    [
      'finds a player’s source',
      '<video><source src="/a.mp4">旧手机看不了</video><audio src="/a.mp3"></audio>',
      '{video /a.mp4}{audio /a.mp3}',
    ],
    [
      'keeps blank lines but no empty boxes',
      '<p>一</p><p>&nbsp;</p><p></p><p>二</p>',
      '<p>一</p><p>\u00a0</p><p>二</p>',
    ],
    ['keeps colours of old editors', '<font color="#f00">红</font>', '<span style="color:#f00">红</span>'],
  ])('%s', (_, html, shown) => expect(drawn(html)).toBe(shown))

  it('takes a picture behind a link there', () => {
    expect(read('<a href="https://a.test"><img src="/a.jpg"></a>').flat()).toEqual([
      { kind: 'picture', src: '/a.jpg', href: 'https://a.test' },
    ])
  })
})

it('reads a megabyte in small steps and loses nothing', () => {
  const line = '<p>砌墙三米，<b>和水泥</b>两袋[Clap]，中午吃萝卜炖肉。</p>'
  const html = parseEmotion(line).repeat(6000)
  const steps = read(html)
  const text = (nodes: UniHelper.RichTextNode[]): string =>
    nodes.map((node) => (node.type === 'text' ? node.text : text(node.children ?? []))).join('')
  const sizes = steps.flat().map((block) => (block.kind === 'text' ? text(block.nodes).length : 0))

  expect(html.length).toBeGreaterThan(1e6)
  expect(steps.length).toBeGreaterThan(100)
  expect(Math.max(...sizes)).toBeLessThan(5000)
  expect(sizes.reduce((sum, size) => sum + size)).toBe(6000 * '砌墙三米，和水泥两袋，中午吃萝卜炖肉。'.length)
})

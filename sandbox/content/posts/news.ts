/*
 * Holds the desk's posts as plain data, which the index of posts passes through write and then
 * sorts by time, so the order here does not decide the order shown; a smaller ago does. Text is
 * split at line breaks into paragraphs, and pictures are hung behind them in turn: post 7 has two
 * paragraphs and four pictures, so the first picture follows the first paragraph and the other
 * three follow the second. An entry that brings its own content, as post 9 does, replaces that
 * built HTML, while its text still supplies the summary.
 */
import { PostKind } from '../../../src/types/post'
import type { Written } from './write'

/**
 * Spread first in each entry, so that fields after it win: posts 2 and 9 replace the type this way
 * and become ordinary posts. In write, by turns into author_uid, and from overrides the default
 * 'app' because the remaining fields are spread last. A forum is not set here, so an entry without
 * fid lands in forum 1. The same uid also answers in the talk under post 1; a change of author
 * here would leave that reply with the old one.
 */
const article = { by: 1019, type: PostKind.news, from: 'HouTai' } as const

/** From the community's own desk: pinned posts, announcements and articles. */
export const news: Written[] = [
  {
    ...article,
    id: 1,
    ago: 30,
    index_top: 1,
    title: '农闲正好盖房｜建房日记征集开始',
    text: '地里的活忙完了，正是动土的好时候。\n从今天起，在“建房日记”版块连续更新满三十天的朋友，都会收到一份全年会员和一套纸质图纸。\n不比谁家大，只看谁家真。写砖的价钱、写下雨停工、写爸爸和包工头吵架，都算数。',
    cover: '/api/pictures/construction-11-1200x675.svg',
    pictures: ['construction-12-1200x675', 'village-13-1200x800'],
    counts: [12860, 64, 1893, 640],
    talk: [
      [1011, '@稻田边的老周 爷爷说要和您比一比谁砌得直。', { at: [1001] }],
      [
        1011,
        '报名！我家已经写到第四十天了，能从头算吗？',
        { likes: 42, replies: [[1019, '能，从第一篇算起。']] },
      ],
      [1001, '当年盖房子要是有人记下来，现在就不用靠嘴说了。', { likes: 118 }],
      [1014, '请问票据可以当日记吗？我只有票据。[MoneyBag]', { likes: 66 }],
    ],
  },
  {
    ...article,
    id: 2,
    ago: 200,
    type: PostKind.post,
    title: '社区公约更新：晒房子，不晒门牌和人脸',
    is_announce: 1,
    text: '有朋友因为晒图被推销电话打爆。发照片前，请遮住门牌、车牌和邻居的脸。\n新上传的图片会自动去掉拍摄位置。\n发现别人忘了遮，请点举报，我们会先隐藏再提醒作者。',
    counts: [5230, 12, 402, 88],
  },
  {
    ...article,
    id: 3,
    ago: 26,
    fid: 6,
    title: '本周六晚八点，暖通老秦直播答疑',
    text: '提前把问题写在评论里，点赞最多的十个先答。\n请写清楚：在哪个省、多大面积、外墙做没做保温。只问“我家装多大的”，老秦会生气。',
    cover: '/api/pictures/stove-14-1200x675.svg',
    counts: [3410, 38, 268, 120],
    talk: [
      [1025, '甘肃平房，九十平，两个娃，想装地暖又怕电费。', { likes: 31 }],
      [1023, '黑龙江的来听听关内人怎么喊冷。[Tears]', { likes: 57 }],
    ],
  },
  {
    ...article,
    id: 4,
    ago: 7.5,
    fid: 3,
    title: '一座祠堂的第三次修缮：木匠、村民和一台三维扫描仪',
    text: '第一次修是光绪年间，第二次是一九八六年，第三次用了激光。\n扫描的结果让所有人沉默：正梁偏了十一厘米，却稳稳站了一百三十年。木匠说，它是自己找到舒服的姿势的。\n最后的方案是不扶正，只加一根看不见的钢拉杆。村民在拉杆上刻了所有捐款人的名字。',
    cover: '/api/pictures/roof-15-1200x675.svg',
    pictures: ['roof-16-1200x800', 'facade-17-1200x800'],
    counts: [18240, 57, 1320, 860],
    is_essence: 1,
    talk: [
      [1008, '@稻田边的老周 祠堂西墙要换三百块砖，周师傅帮忙看看成色？', { at: [1001] }],
      [1008, '偏了的梁不能硬扶，一扶就断。这个木匠懂。', { likes: 203 }],
      [1024, '加拉杆是对的，算过的人才敢不动它。', { likes: 96 }],
    ],
  },
  {
    ...article,
    id: 5,
    ago: 55,
    fid: 8,
    title: '宅基地审批材料清单（整理自十二个县的办事窗口）',
    text: '申请书、户口簿、身份证、四邻签字的位置图、建房承诺书——五样齐了，大部分窗口一次就能收件。\n位置图不必请人画，用尺子量好，标清楚路和水沟就行。\n各县略有不同，去之前先打电话。',
    cover: '/api/pictures/materials-18-1200x675.svg',
    counts: [42300, 96, 2210, 8800],
  },
  {
    ...article,
    id: 6,
    ago: 98,
    fid: 5,
    title: '小青瓦涨价了',
    text: '受几座老窑停产影响，手工小青瓦今年贵了一成半。机制瓦价格没有变化。',
    cover: '/api/pictures/roof-19-1200x675.svg',
    counts: [2100, 9, 34, 12],
  },
  {
    ...article,
    id: 7,
    ago: 150,
    fid: 2,
    title: '我们请六位建筑师给同一块地画房子：十二米乘十米，预算四十万，三代同堂，门前一棵不能砍的老樟树',
    text: '六张图摆在一起，最像的是厨房的位置，最不像的是对“堂屋”的理解。\n住户最后选了第五张，理由是“能看见树”。',
    cover: '/api/pictures/elevation-20-1200x675.svg',
    pictures: ['plan-21-1200x900', 'plan-22-1200x900', 'plan-23-1200x900', 'elevation-24-1200x700'],
    counts: [56000, 188, 4620, 9100],
    high_light: 1,
  },
  {
    ...article,
    id: 8,
    ago: 240,
    title: '上周精选',
    text: '十篇日记，三个院子，一个漏雨的故事。',
    cover: '/api/pictures/village-25-1200x675.svg',
    counts: [980, 0, 12, 3],
  },
  {
    ...article,
    id: 9,
    ago: 80,
    fid: 7,
    type: PostKind.post,
    title: '发帖排版小抄',
    content: `<h2>标题要说清楚一件事</h2>
<p>比如“<strong>三开间，120平，求挑毛病</strong>”，比“大家看看”多三倍回复。</p>
<blockquote>一张平面图，胜过一千字。</blockquote>
<h3>各种图片的作用</h3>
<table border="1"><tr><th>图片</th><th>说明什么</th><th>几张</th></tr><tr><td>平面图</td><td>怎么住</td><td>每层一张</td></tr><tr><td>外观</td><td>好不好看</td><td>两张</td></tr><tr><td>细部</td><td>手艺</td><td>越多越好</td></tr></table>
<ul><li>先上图，再说话</li><li>写上地区和面积</li><li>表情可以有，别太多 [ThumbsUp]</li></ul>
<p><img src="/api/pictures/study-26-1200x800.svg"></p>
<p>参考：<a href="/#/packageA/post-page/post-page?id=31">一篇写得好的例子</a>，<a href="https://www.example.com/typography">更长的排版说明</a>。</p>`,
    text: '标题要说清楚一件事。先上图，再说话，写上地区和面积。',
    counts: [3300, 14, 150, 420],
  },
]

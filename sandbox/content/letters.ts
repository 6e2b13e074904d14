/** A letter as the chat server keeps it. */
export interface StoredLetter {
  id: number
  /** uids */
  from: number
  to: number
  kind: 'text' | 'img'
  content: string
  /** milliseconds since the epoch */
  time: number
  read: boolean
  /** uids of those who have deleted the chat since */
  dropped: number[]
}

const [zhou, shen, qin] = [1001, 1005, 1006]

/** Who writes what; "/api/…" is a picture. */
type Line = [from: number, content: string]

/** About the floor plans of a house for three generations. */
const plans: Line[] = [
  [zhou, '沈老师好，我是评论里问楼梯的老周。'],
  [shen, '周师傅好！您那条关于砖墙伸缩缝的回复我截图了，讲得真明白。'],
  [zhou, '哪里哪里，干了一辈子就会这点。想请您帮我看看儿子家的图。'],
  [shen, '您发来。'],
  [zhou, '/api/pictures/plan-31-1600x1200.svg'],
  [zhou, '十二米乘十米，地基已经批下来了。'],
  [shen, '先问三件事：几个人常住？老人上不上楼？过年最多回来多少人？'],
  [zhou, '平时我和老伴，加两个孙子。过年十四口。'],
  [zhou, '老伴膝盖不好，不爬楼梯。'],
  [shen, '那一楼一定要有一间带卫生间的卧室，朝南。'],
  [zhou, '图上一楼的卧室朝北。[Cry]'],
  [shen, '对，这是最要紧的一处。把堂屋和它对调就行，结构不用动。'],
  [
    shen,
    '我多说几句，您慢慢看。\n第一，堂屋不必占满南面。现在客人来了多半坐茶桌，不坐中堂，四米二的开间足够摆八仙桌和一排椅子，省下来的三米六给老人房，冬天一整天都有太阳。\n第二，厨房要挨着后院，灶、水池、冰箱围成一个三角，中间一米二，两个人做饭不打架。柴火灶单独放披屋，烟不进屋。\n第三，楼梯放在北面中间，底下做储藏，米、油、腌菜缸都有地方去。\n第四，二楼不要全做成卧室，留一个大间。平时孩子写作业、打球，过年铺上垫子能睡六个人，比四间常年空着的客房有用得多。\n第五，水电的管井上下对齐，您是内行，我就不啰嗦了。',
  ],
  [zhou, '说到我心里去了。四间客房我早就说没必要，儿子不听。'],
  [shen, '让他算一笔账：一间客房连装修四万多，一年住五天。'],
  [zhou, '哈哈哈这个他听得懂。[Tears]'],
  [zhou, '楼梯改到北面，宽度够不够？'],
  [shen, '净宽一米一，踏步高一百六十，踏面二百七十。您老伴偶尔上去也不累。'],
  [shen, '我画了个草图。'],
  [shen, '/api/pictures/plan-76-1200x900.svg'],
  [zhou, '这个好！卫生间的门不对着床了。'],
  [zhou, '南面的窗能不能再大一点？'],
  [shen, '可以到两米四，过梁您比我清楚。'],
  [zhou, '两米四我打一道现浇的，配四根十四的。'],
  [shen, '稳。[ThumbsUp]'],
  [zhou, '外墙我想用老宅拆下来的青砖，有八千多块。'],
  [shen, '太好了，别全用完。入户那一面用，其余刷白，老砖才显得出来。'],
  [zhou, '剩下的铺院子？'],
  [shen, '铺院子，侧着铺，耐磨，下雨也不滑。'],
  [zhou, '这个我会，人字铺。'],
  [shen, '到时候一定拍给我看。'],
  [zhou, '屋顶呢？儿子想要平顶晒谷子，我想要坡的。'],
  [shen, '主屋坡顶，东边披屋做平顶，十八个平方，晒谷子够了。两边都不用让。'],
  [zhou, '您这当官的料。'],
  [shen, '画乡下房子，一半时间都在劝架。'],
  [zhou, '这话我得记下来。'],
  [zhou, '费用怎么算？您直说。'],
  [shen, '不用。您在社区里答了三百多个问题，有几个救过我的工地。'],
  [zhou, '那不行，开春给您寄笋。'],
  [shen, '笋可以收。[Smiling]'],
  [shen, '施工图让工作室出，我盯着。结构计算一定要做，不能省。'],
  [zhou, '听您的。地勘要不要做？'],
  [shen, '老宅基地，挖一个一米五的坑看看土，拍照给我就行。'],
  [zhou, '/api/pictures/construction-5-1280x960.svg'],
  [shen, '黄黏土，很好。可以放线了，周师傅。'],
]

const heating: Line[] = [
  [qin, '老周，你问的地暖管间距：客厅二十公分，卫生间十五公分。'],
  [qin, '别听卖管子的，越密越费钱，不会更热。'],
]

const minute = 60000

export function letters(): StoredLetter[] {
  const all: Omit<StoredLetter, 'id'>[] = []
  /** The last line came so many minutes ago, those before it every few minutes. */
  const tell = (lines: Line[], ago: number, read: boolean) =>
    lines.forEach(([from, content], index) =>
      all.push({
        from,
        to: from === zhou ? (lines === plans ? shen : qin) : zhou,
        kind: content.startsWith('/api/') ? 'img' : 'text',
        content,
        time: Date.now() - (ago + (lines.length - 1 - index) * 4) * minute,
        read,
        dropped: [],
      }),
    )
  tell(plans, 1500, true)
  tell(heating, 35, false)
  return all.map((letter, index) => ({ id: index + 1, ...letter }))
}

import type { Topic } from '../../src/types/topic'

/** A topic and the member who began it; the site began the others. */
export type StoredTopic = Topic & { id: number; founder?: number }

const founders: Record<number, number> = { 7: 1001, 8: 1001, 10: 1001, 17: 1005 }

/** Those that say more than the others, as the site's editor writes it. */
const summaries: Record<number, string> = {
  4: '她种的不只是花。<br><strong>拍一张现在的样子，说说是谁在打理。</strong>',
}

const titles: [title: string, views: number, posts: number][] = [
  ['给老屋续命', 3268000, 8421],
  ['我家的屋顶', 1846000, 5210],
  ['三十万盖房', 1284000, 6032],
  ['妈妈的院子', 986000, 4120],
  ['晒晒我的平面图', 742000, 9310],
  ['冬天怎么取暖', 518000, 2744],
  ['工地日记', 436000, 12055],
  ['避坑指南', 391000, 3380],
  ['柴火灶', 268000, 1210],
  ['村里的手艺人', 186000, 942],
  ['一平米菜园', 142000, 2075],
  ['厨房要多大', 98600, 860],
  ['回村第一年', 87400, 1433],
  ['楼梯放哪里', 64200, 512],
  ['下雨天的房子', 41800, 377],
  ['鸡窝也要好看', 26500, 208],
  ['木头会说话', 18300, 190],
  ['邻居说', 12000, 154],
  ['门口的路', 9860, 93],
  ['化粪池', 4310, 71],
  ['先有树还是先有房', 2980, 46],
  ['给狗留个门', 1500, 38],
  ['晒谷场', 999, 12],
  ['新话题', 0, 0],
]

export const topics = (): StoredTopic[] =>
  titles.map(([title, view_count, post_count], index) => ({
    id: index + 1,
    title,
    image: `/api/pictures/village-${index + 30}-200x200.svg`,
    summary: summaries[index + 1] ?? `关于“${title}”，大家有话说。`,
    view_count,
    post_count,
    follow_count: Math.round(post_count / 3),
    nickname: '乡居营造',
    founder: founders[index + 1],
  }))

/** What topics are sorted into, by their ids. */
export const topicClasses = [
  { id: 1, name: '盖房子', topics: [3, 5, 7, 8, 14, 19, 20, 21] },
  { id: 2, name: '老屋', topics: [1, 2, 10, 15, 17] },
  { id: 3, name: '院子', topics: [4, 11, 16, 22, 23] },
  { id: 4, name: '过日子', topics: [6, 9, 12, 13, 18] },
  { id: 5, name: '新来的', topics: [24] },
  { id: 6, name: '比赛', topics: [] },
]

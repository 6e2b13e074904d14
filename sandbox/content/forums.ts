import type { Forum, ForumClass, ForumTab } from '../../src/types/forum'

/** A forum section, with what the back-end decides by. */
export interface StoredForum extends Forum {
  id: number
  /** entering it: 1 needs a membership that costs money, 2 an invitation */
  closed?: 1 | 2
  /** uids of its administrators */
  admins: number[]
  /** the forum below which it stands */
  parent?: number
  /** what its posts are sorted into */
  classes?: ForumClass[]
  /** who joins it has to apply */
  reviewed?: true
  /** the member who has founded it: a circle */
  founder?: number
  /** what a membership costs, in points or yuan, and on iPhones in tokens; for so many days, or for good */
  sale?: { price: number; inPoints?: true; tokens: number; days?: number }
}

/** Classes of a forum, the anonymous ones with a "?" in front. */
const classes = (forum: number, ...names: string[]): ForumClass[] =>
  names.map((name, index) => ({
    id: forum * 100 + index + 1,
    name: name.replace('?', ''),
    is_anonymous: name.startsWith('?') ? 1 : 0,
    ...(!index && { is_anonymous_choose: 1 }),
  }))

export const forum = (
  id: number,
  name: string,
  scene: string,
  title: string,
  [threads, members]: [number, number],
  more: Partial<StoredForum> = {},
): StoredForum => {
  const logo = (size: number) => `/api/pictures/${scene}-${id}-${size}x${size}.svg`
  return {
    id,
    name,
    title,
    summary: title,
    content:
      '一、说自己的房子，说真话。\n二、问问题请带上地区、尺寸和照片。\n三、不晒别人家的门牌和人脸。\n四、广告请去商城。',
    logo: logo(130),
    logo_src: logo(130),
    logo_src_pc_35: logo(35),
    logo_src_pc_46: logo(46),
    logo_src_pc_68: logo(68),
    logo_src_pc_98: logo(98),
    logo_src_pc_130: logo(130),
    pc_logo_src: logo(130),
    background: `/api/pictures/${scene}-${id}0-1184x300.svg`,
    background_pc_1184_300: `/api/pictures/${scene}-${id}0-1184x300.svg`,
    post_count: threads,
    thread_count: threads,
    member_count: members,
    follow_count: members,
    is_official: 1,
    is_anonymous: 1,
    type: '1,2,6,11,12',
    admins: [1019],
    ...more,
  }
}

export const forums = (): StoredForum[] => [
  forum(1, '建房日记', 'construction', '从挖第一铲土到搬进去，一天一天记下来', [12840, 36200], { is_hot: 1 }),
  forum(2, '图纸与户型', 'plan', '平面图贴出来，大家一起改', [9630, 41800], {
    is_hot: 1,
    admins: [1010],
    classes: classes(2, '一层', '两层带院', '三层', '求改图'),
  }),
  forum(3, '老屋改造', 'facade', '老房子还能再住一百年', [7215, 28900], { admins: [1008] }),
  forum(4, '庭院与菜地', 'garden', '种花、种菜、养鸡、晒太阳', [15320, 52600], {
    is_hot: 1,
    admins: [1022, 1001],
  }),
  forum(5, '工地手艺', 'roof', '砌墙、盖瓦、粉刷、防水，过来人教你盯工地', [6480, 19400], {
    admins: [1001, 1008, 1019],
    classes: classes(5, '砌筑', '防水', '屋面'),
  }),
  forum(6, '水电暖通', 'stove', '冬天要暖，夏天要凉，水要热，灯要亮', [5120, 17300], { admins: [1009] }),
  forum(7, '软装与木作', 'living', '家具、灯、窗帘，把房子过成日子', [8890, 33100]),
  forum(8, '预算与政策', 'materials', '宅基地、报建、预算表，一分钱一分明白', [4370, 21500], {
    admins: [1014],
    classes: classes(8, '晒预算', '?问政策'),
  }),
  forum(9, '民宿主理人', 'bedroom', '只谈经营：定价、房态、复购和睡不着的旺季', [1260, 860], {
    closed: 1,
    pay_forum_open: 1,
    pay_forum_type: 1,
    date_subscribed: '365天',
    sale: { price: 300, inPoints: true, tokens: 60, days: 365 },
    admins: [1015],
  }),
  forum(10, '版主议事厅', 'study', '版主们关起门来说话的地方', [312, 24], {
    closed: 2,
    attribute: '2',
    is_official: 0,
  }),
  forum(11, '泥瓦工', 'construction', '砖、灰、线坠和一双手', [860, 3200], { parent: 5 }),
  forum(12, '师傅答疑', 'materials', '只提问题，过来人来答', [2140, 9800], { parent: 5, type: '12' }),
  forum(13, '图纸会诊室', 'elevation', '注册建筑师一对一看图，每张都有回音', [940, 1320], {
    closed: 1,
    pay_forum_open: 1,
    pay_forum_type: 2,
    sale: { price: 68, tokens: 680 },
    admins: [1005],
  }),
]

/** How choosers and the directory sort the forums. */
export const areas = [
  { id: 1, name: '动手盖房', forums: [1, 5] },
  { id: 2, name: '图纸预算', forums: [2, 8, 13] },
  { id: 3, name: '老屋院子', forums: [3, 4] },
  { id: 4, name: '屋里屋外', forums: [6, 7] },
  { id: 5, name: '经营', forums: [9] },
]

/** What is pinned in every forum, by the ids of the posts. */
export const forumNotices = [
  { id: 2, title: '社区公约更新：晒房子，不晒门牌和人脸' },
  { id: 1, title: '', content: '建房日记征集开始：写满三十天，得全年会员' },
]

/** The lists of posts on a forum's home. */
export const forumTabs: ForumTab[] = [
  { id: 1, name: '全部', type: 'all' },
  { id: 2, name: '热门', type: 'hot' },
  { id: 3, name: '晒图', type: '', information_flow_show: 2, video_show_pattern: 2 },
  { id: 4, name: '视频', type: '6', information_flow_show: 2, video_show_pattern: 2 },
  { id: 5, name: '问答', type: '12' },
]

import type { Task, TaskKind } from '../../src/types/task'
import type { Deed } from '../community/deeds'

/** A task is done by a deed, so many times in its period. */
export type StoredTask = Pick<Task, 'name' | 'explain' | 'url' | 'adv_id'> & {
  kind: TaskKind
  deed: Deed
  /** the emoji that stands for it */
  emoji: string
  require: number
}

export const tasks: StoredTask[] = [
  {
    kind: 1,
    deed: 'like',
    emoji: 'thumbs-up',
    name: '点赞 5 篇帖子',
    explain: '给认真写的邻居点个赞，每篇 1 积分',
    require: 5,
    url: '首页|/pages/index/index',
  },
  {
    kind: 1,
    deed: 'answer',
    emoji: 'raising-hands',
    name: '回答一个问题',
    explain: '您踩过的坑，正好有人在问',
    require: 1,
    url: '问一问|/packageA/forum-detail/normal?fid=8',
  },
  {
    kind: 1,
    deed: 'advertisement',
    emoji: 'television',
    name: '看一段广告',
    explain: '看到结尾，每段 3 积分',
    require: 3,
    url: '/user/sign-in/sign-in',
    adv_id: '1507000689',
  },
  {
    kind: 2,
    deed: 'post',
    emoji: 'memo',
    name: '发布 2 篇帖子',
    explain: '晒晒这一周的进度，每篇 5 积分',
    require: 2,
    url: '发布|/packageB/publish/publish-select',
  },
  {
    kind: 2,
    deed: 'follow',
    emoji: 'house-with-garden',
    name: '关注 3 位邻居',
    explain: '他们家盖到哪一步了，第一时间知道',
    require: 3,
    url: '/packageA/ranking/index',
  },
  {
    kind: 3,
    deed: 'profile',
    emoji: 'waving-hand',
    name: '完善资料',
    explain: '换上自己的昵称，邻居才好称呼您',
    require: 1,
    url: '/packageA/ucard/ucard-edit',
  },
  {
    kind: 4,
    deed: 'read',
    emoji: 'open-book',
    name: '读一读积分规则',
    explain: '积分从哪里来，能换些什么',
    require: 1,
    url: '/packageA/article/article?id=3',
  },
]

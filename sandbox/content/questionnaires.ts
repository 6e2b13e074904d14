import type { Flag, Id } from '../../src/types/common'
import { ProblemKind, type Problem } from '../../src/types/question'
import { neighbours } from './neighbours'
import { planned } from './time'

/** Somebody's answers: places of options (from 1), a text or a score, by problem. */
export interface Sheet {
  id: number
  uid: Id
  /** milliseconds since the epoch */
  time: number
  anonymous: boolean
  answers: Record<string, string | string[]>
}

export interface StoredQuestionnaire {
  id: number
  by: number
  title: string
  content: string
  image: string
  cover_mode: string
  fid: number
  class_id: number
  /** "begun" until its settings are there */
  state: 'begun' | 'draft' | 'published'
  time: number
  /** empty for no deadline */
  end_time: string
  /** 0 everybody, 3 members of the forum, 4 fans, 5 only the author */
  power_choose: number
  departments: string[]
  users: string[]
  is_show: Flag
  is_edit_power: Flag
  anonymous: Flag
  is_anonymous: Flag
  message_type: number
  allow_rely: Flag
  allow_rely_anonymous: Flag
  problems: Problem[]
  sheets: Sheet[]
}

export const blankQuestionnaire = (id: number, by: number): StoredQuestionnaire => ({
  id,
  by,
  title: '',
  content: '',
  image: '',
  cover_mode: '',
  fid: 0,
  class_id: 0,
  state: 'begun',
  time: Date.now(),
  end_time: '',
  power_choose: 0,
  departments: [],
  users: [],
  is_show: 0,
  is_edit_power: 0,
  anonymous: 0,
  is_anonymous: 0,
  message_type: 0,
  allow_rely: 1,
  allow_rely_anonymous: 0,
  problems: [],
  sheets: [],
})

type Asked = [type: ProblemKind, title: string, options?: string[], more?: Partial<Problem>]
const problems = (questionnaire: number, list: Asked[]) =>
  list.map(([type, title, options, more], place): Problem => ({
    id: questionnaire * 100 + place,
    type,
    title,
    image: '',
    is_required: 1,
    option: options?.map((value) => ({ value, image: '' })),
    ...more,
  }))

const remarks = [
  '地基比想的深，多挖了半米。',
  '水电改了三遍。',
  '图纸没画全，边盖边加。',
  '砖涨价了。',
  '人工。',
]

/** Sheets as if people had thought for themselves. */
const filled = (all: Problem[], uids: number[]): Sheet[] =>
  uids.map((uid, turn) => ({
    id: Number(all[0].id) * 100 + turn,
    uid,
    time: Date.now() - (turn + 1) * 5400000,
    anonymous: false,
    answers: Object.fromEntries(
      all.map(({ id, type, option = [], score_max }, place) => {
        const first = 1 + ((turn * 7 + place * 3) % Math.max(1, option.length))
        if (type === ProblemKind.single) return [id, String(first)]
        if (type === ProblemKind.multiple)
          return [id, [...new Set([first, 1 + (turn % option.length)])].sort().map(String)]
        if (type === ProblemKind.text) return [id, remarks[turn % remarks.length]]
        return [id, String(1 + ((turn * 3) % Number(score_max)))]
      }),
    ),
  }))

const readers = neighbours.map(({ uid }) => uid)

/** What the posts of the kind ask. */
export function questionnaires(): StoredQuestionnaire[] {
  const { single, multiple, text, score } = ProblemKind
  const costs = problems(801, [
    [single, '你家房子盖到哪一步了？', ['还在画图', '打地基', '主体', '装修', '住进去了']],
    [multiple, '哪几样超支了？', ['地基', '主体', '水电', '门窗', '软装', '一样都没超（真的吗）']],
    [text, '最意外的一笔钱花在哪里？', undefined, { is_required: 0 }],
    [score, '再来一次，你给自己的预算表打几分？', undefined, { score_max: 5 }],
  ])
  const hall = problems(802, [
    [single, '你家有堂屋吗？', ['有，天天用', '有，过年才用', '没有']],
    [multiple, '堂屋里通常放什么？', ['八仙桌', '电视', '粮食', '农具', '祖先牌位']],
    [single, '新房子里还留堂屋吗？', ['留', '不留', '和客厅合在一起']],
    [text, '说说你记得的一次，堂屋里坐满了人。'],
  ])
  const trees = problems(803, [[single, '给院子选一棵树', ['柿子', '桂花', '枇杷', '石榴']]]).map(
    (problem) => ({
      ...problem,
      option: problem.option?.map((one, place) => ({
        ...one,
        image: `/api/pictures/garden-${31 + place}-400x300.svg`,
      })),
    }),
  )
  const bricks = problems(804, [
    [single, '你们那儿一块红砖多少钱？', ['四毛以下', '四毛到五毛', '五毛以上', '买不到红砖了']],
    [text, '哪个县？', undefined, { is_required: 0 }],
  ])
  const told = (id: number, by: number, list: Problem[], more: Partial<StoredQuestionnaire>) => ({
    ...blankQuestionnaire(id, by),
    state: 'published' as const,
    is_anonymous: 1 as const,
    problems: list,
    ...more,
  })
  return [
    told(801, 1019, costs, {
      title: '你家盖房子，超支了多少？',
      content: '四道题，一分钟。结果会公开，让后来的人心里有数。',
      image: '/api/pictures/materials-165-1200x900.svg',
      cover_mode: 'left_and_right',
      end_time: planned(300),
      is_edit_power: 1,
      sheets: filled(costs, readers.slice(0, 25)),
    }),
    told(802, 1005, hall, {
      title: '堂屋，你还需要它吗',
      content: '给正在写的一篇文章收集素材。不记名，随便说。',
      is_show: 1,
      sheets: filled(hall, readers.slice(10, 18)),
    }),
    told(803, 1007, trees, {
      title: '给院子选一棵树',
      content: '柿子、桂花、枇杷、石榴，选一个。',
      image: '/api/pictures/garden-166-1200x900.svg',
      cover_mode: 'left_and_right',
      end_time: planned(-30),
      sheets: filled(trees, [1001, ...readers.slice(3, 14)]),
    }),
    told(804, 1001, bricks, {
      title: '红砖多少钱一块，报个价',
      content: '两道题。我把各县的价列成表，下周发。',
      is_edit_power: 1,
      sheets: [],
    }),
    told(
      5005,
      1001,
      problems(805, [[single, '你家外墙用了什么？', ['真石漆', '瓷砖', '清水砖', '还没想好']]]),
      {
        title: '你家外墙用了什么？',
        content: '好不好看，掉不掉色，几年后还喜欢吗。',
        state: 'draft',
        sheets: [],
      },
    ),
  ]
}

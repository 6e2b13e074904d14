/*
 * Provides greeting cards for birthdays, work anniversaries and a festival, the wishes written on
 * them, and ready-made wordings to choose from. The wish tables pass through `written`, which adds
 * ids and picture paths, and `blessingCards` attaches the results to cards. Dates are worked out
 * from the current day on each call, so that there are cards for today whenever the data is built.
 */
import { Recipient, type Blessing, type BlessingCard } from '../../src/types/blessing'
import { moment } from './time'

/** A card as the site's operator sets it up, and what was written on it, the latest last. */
export interface StoredCard extends Omit<BlessingCard, 'user'> {
  /**
   * Also the base for the ids of the wishes on the card, see `written`.
   */
  id: number
  /** when the person celebrated was born, and joined the site */
  birth: string
  /**
   * A full date such as "2016-03-12", whereas `birth` has just month and day, such as "06-18".
   * Both are empty on the festival card.
   */
  joined: string
  blessings: (Blessing & { id: number; uid: number })[]
}

/**
 * The numbers go into `bless_id` and into the keys of `wordings`, so reordering the members
 * changes both.
 */
export enum CardKind {
  birthday = 1,
  anniversary,
  festival,
}

/** Who wrote, what they wrote, and their photo. */
type Wish = [uid: number, content: string, photo?: string]

/**
 * Order counts, since a wish's position becomes part of its id. Contents are passed on unchanged,
 * including bracketed codes such as [Hands] and the HTML bold markup in one of them.
 */
const forZhou: Wish[] = [
  [1005, '周师傅生日快乐！您砌的每一道墙，都比我画的那条线直。', 'courtyard-31'],
  [1006, '老周，又长一岁，膝盖要暖，酒要少。地暖我给你留着最好的管子。[Hands]'],
  [1008, '生日快乐。木头认得你的砖，我认得你这个人。', 'study-12'],
  [1009, '周叔生日快乐[Heart]去年您教我开线槽不伤墙，这一年我一次都没返工！'],
  [1014, '祝您生日快乐、平安喜乐。这一条免费，不记账。[Tears]'],
  [
    1011,
    '周师傅，我们一家人都记得您在电话里讲了四十分钟怎么防潮。今年冬天墙角一点水印都没有，爷爷说要把您的照片挂在堂屋里，妈妈说还是先请您来吃一顿臊子面。祝您生日快乐，身体硬朗，院子里年年有花有果有人来！',
    'construction-8',
  ],
  [1013, '生日快乐周哥！'],
  [1007, '送您一院子的花，从一月开到十二月。生日快乐！', 'garden-17'],
  [1012, '老弟，生日要吃面，卧两个蛋。外婆祝你牙口好，胃口好，睡得着。'],
  [1003, '下雨天想起您说的“瓦要压七露三”。生日快乐。'],
  [1004, '老屋的东墙是听您的话才留下来的。阿禾、阿木和小狗一起祝您生日快乐[Kiss]', 'facade-23'],
  [1010, '<b>生日快乐！</b>全工作室的人都在这里，一共十四个，有一个还在赶图。'],
  [1015, '莫干山给您留了一间朝南的房，什么时候来都行。', 'village-9'],
  [1016, '祝周师傅生日快乐，四角方正，寸土不差！'],
  [1017, '生日快乐呀！窗帘已经裁好了，当作礼物，不许推辞。[Smiling]'],
  [1018, '三十八年，一块砖一块砖。向您致敬。'],
  [1020, '生日快乐！祝您天天晴，屋顶不漏雨。'],
  [1021, '蜜给您寄了两瓶。'],
  [1022, '鸡今天下了双黄蛋，一定是知道您过生日。[ThumbsUp][ThumbsUp]', 'kitchen-14'],
  [1023, '东北盖房小分队四十一栋房子的主人，一起祝周师傅生日快乐！零下三十度，祝福是热的。'],
  [1024, '构造柱不能省，圈梁不能省，生日蛋糕也不能省。'],
  [1025, '花椒树下摆了一桌，就差您了。生日快乐！', 'courtyard-44'],
  [1026, '干垒的墙，靠的是每块石头都坐得稳。祝你稳稳当当，又一年。'],
  [1116, '师傅的师傅，生日快乐！我今天自己开了第一个燕尾榫。'],
  [1101, '荷塘边的凉亭修好了，等您来喝茶[Teacup]祝周师傅福如东海。', 'garden-52'],
]

const forQin: Wish[] = [
  [1001, '老秦，生日快乐！管子间距我记住了，客厅二十，卫生间十五。'],
  [1014, '祝秦工生日快乐，采暖费年年降。'],
]

const forShen: Wish[] = [
  [1010, '沈老师，和您一起画图的第十一年。当年那张草图，我们还裱在墙上。', 'plan-76'],
  [1004, '谢谢您第一次来看老屋，就在门槛上坐了一下午。[Heart]'],
  [1024, '您放心画，我放心算。'],
]

const today = () => moment(0).slice(0, 10)
/**
 * `moment` is given hours, negative for the past: one day ago is -24.
 */
const ago = (days: number) => moment(-24 * days).slice(0, 10)
/**
 * The third wish on card 1 gets id 1002. Ids stay distinct between cards as long as none holds
 * more than 1000 wishes. Without a photo the cover is an empty string, not a path.
 */
const written = (card: number, wishes: Wish[]) =>
  wishes.map(([uid, content, photo], place) => ({
    ...{ id: card * 1000 + place, uid, content },
    cover: photo ? `/api/pictures/${photo}-1200x600.svg` : '',
  }))

/**
 * What both birthday cards share; id, member and dates are added where it is spread.
 */
const birthday = {
  bless_id: CardKind.birthday,
  background: '/api/pictures/garden-88-750x1334.svg',
  title: '生日快乐，岁岁平安',
  img: '/api/pictures/courtyard-88-1200x600.svg',
  cover: '/api/pictures/courtyard-88-1200x600.svg',
  content:
    '<p>今天的灯为你亮着，灶上的面也为你煮着。</p><p>愿你的屋檐不漏雨，院子有花开，想见的人都在回来的路上。</p>',
  tip: '乡居营造全体村友 敬上',
}

/**
 * Cards 1, 3 and 4 are for today, card 2 for yesterday. On the birthday cards `birth` is cut from
 * the same date as `day`, so the two agree. Card 3 joins 2016 to today's month and day, which
 * makes every day its anniversary; as 2016 was a leap year, this holds on 29 February as well.
 */
export const blessingCards = (): StoredCard[] => [
  {
    ...{ ...birthday, id: 1, uid: 1001, day: today(), birth: today().slice(5), joined: '2016-03-12' },
    blessings: written(1, forZhou),
  },
  {
    ...{ ...birthday, id: 2, uid: 1006, day: ago(1), birth: ago(1).slice(5), joined: '2017-11-02' },
    blessings: written(2, forQin),
  },
  {
    ...{ id: 3, uid: 1005, day: today(), birth: '06-18', joined: `2016${today().slice(4)}` },
    bless_id: CardKind.anniversary,
    background: '/api/pictures/village-61-750x1334.svg',
    title: '十一年，画了三百个家',
    img: '',
    cover: '',
    content: '<p>谢谢你把日子画进图里。往后的路，我们还一起走。</p>',
    tip: '乡居营造',
    blessings: written(3, forShen),
  },
  {
    ...{ id: 4, uid: 1019, day: today(), birth: '', joined: '' },
    bless_id: CardKind.festival,
    background: '/api/pictures/village-15-750x1334.svg',
    title: '春节快乐',
    img: '/api/pictures/facade-15-1200x600.svg',
    cover: '/api/pictures/facade-15-1200x600.svg',
    content:
      '<p>贴春联，挂灯笼，扫院子，等人回家。</p><p>这一年，村友们一起盖好了二百一十六座房子。愿每一扇窗都亮着灯，每一张桌都坐满人。</p><p><b>新春快乐，阖家团圆！</b></p>',
    tip: '乡居营造 恭贺新春',
    blessings: [],
  },
]

const { leader, colleague, subordinate } = Recipient
/**
 * Renamed because `birthday` already names the card template above. Keys have the form
 * kind-recipient; there are none for an anniversary with a leader or for festivals, so looking
 * those up gives undefined.
 */
const { birthday: born, anniversary } = CardKind

/** What members can write who don't know what to say: by kind of card and recipient. */
export const wordings = (): Record<string, string[]> => ({
  [`${born}-${leader}`]: [
    '感谢您一路的指点和照顾，祝您生日快乐，身体健康，万事顺遂！',
    '您教我们的不只是手艺，还有做人。祝您生日快乐！',
  ],
  [`${born}-${colleague}`]: [
    '生日快乐！愿你新的一岁，有热汤，有好觉，有晴天。',
    '和你一起干活的日子，连下雨天都是好天气。生日快乐！',
    '又长一岁，手艺更稳，笑声更大。祝你生日快乐！',
  ],
  [`${born}-${subordinate}`]: [
    '这一年你的认真，大家都看在眼里。生日快乐，继续往前走！',
    '祝你生日快乐！放心去试，身后有我们。',
  ],
  [`${anniversary}-${colleague}`]: [
    '入职周年快乐！一起盖过的房子，都记得我们。',
    '谢谢你这些年的并肩，下一个周年还在一起。',
  ],
  [`${anniversary}-${subordinate}`]: ['从新手到能独当一面，为你骄傲。入职周年快乐！'],
})

import { forum, type StoredForum } from './forums'

/** What circles are about. */
export const circleAreas = [
  { id: 31, name: '同乡' },
  { id: 32, name: '手艺' },
  { id: 33, name: '院子' },
]

/** Forums that members have founded. */
export const circles = (): StoredForum[] =>
  [
    forum(21, '皖南老屋互助会', 'facade', '白墙黑瓦的邻居们，互相搭把手', [386, 214], {
      founder: 1004,
      pid: 31,
      reviewed: true,
      attribute: '1',
    }),
    forum(22, '一院子的花友', 'garden', '换种子、换苗、换经验', [1240, 980], { founder: 1007, pid: 33 }),
    forum(23, '屋脊上的木匠', 'roof', '只聊榫卯，不聊价钱', [92, 17], {
      founder: 1008,
      pid: 32,
      closed: 2,
      attribute: '2',
    }),
    forum(24, '老周的瓦工茶馆', 'construction', '收了工，来坐一会儿', [58, 36], { founder: 1001, pid: 32 }),
  ].map((circle) => ({ ...circle, is_official: 0, admins: [Number(circle.founder)] }))

/** A circle that the site hasn't approved: 2 under review, 3 returned. */
export interface Founding extends StoredForum {
  founder: number
  status: 2 | 3
  /** when its review ends, in milliseconds since the epoch; without it nobody gets to it */
  opens?: number
}

const founding = (id: number, name: string, scene: string, status: 2 | 3): Founding => ({
  ...forum(id, name, scene, '等更多人来', [0, 0]),
  founder: 1001,
  admins: [1001],
  is_official: 0,
  status,
  pid: 32,
})

export const foundings = () => [
  founding(25, '石头房子研究社', 'courtyard', 2),
  founding(26, '旧砖瓦交换', 'materials', 3),
]

/** A link that invites into a circle; with `audit` who follows it has to wait for approval. */
export interface Invitation {
  code: string
  fid: number
  audit: boolean
}

export const invitations = (): Invitation[] => [
  { code: 'wannan', fid: 21, audit: true },
  { code: 'huayou', fid: 22, audit: false },
  { code: 'sunmao', fid: 23, audit: false },
]

import http from './interface'
import type { Link } from '@/types/ad'
import type { Id } from '@/types/common'
import type {
  CheckIn,
  CheckInWeek,
  Level,
  PointBalance,
  PointChange,
  PointKind,
  Task,
  TaskKind,
} from '@/types/task'

/** Checks in for today. */
export const signnow = () => http.get<CheckIn>('/drapi/user/qiandao')

/** This week's check-ins. */
export const weekSign = () => http.get<CheckInWeek>('/drapi/user/getSignList')

/** Tasks of a kind. */
export const renWu = (kind: TaskKind) => http.get<Task[]>(`/drapi/user/renwu/leixing/${kind}`)

/** Reports a visit that is a task; 20000 means that it counts. */
export const zdyflagok = (jifenflag: string, url: string) =>
  http.get<number>('/drapi/user/zidingyi', { jifenflag, url })

/** Links of the task centre. */
export const getRenWuNav = () => http.get<{ link: Link }[]>('drapi/common/renwu_nav')

/** The user's level. */
export const userGrade = () => http.get<{ usergrade: Level }>('/drapi/user/usergrade')

/** The kinds of points. */
export const jftype = () => http.get<PointKind[]>('/drapi/user/jifentype')

/** The user's points, by kind. */
export const getMyScore = () => http.get<PointBalance[]>('/commonapi/index/myScore')

/** How they came and went; an empty `flag` means every kind. */
export const getMyScoreLog = ({
  type,
  page,
  flag,
}: {
  type: 'all' | 'plus' | 'reduce'
  page?: number
  flag?: string
}) => http.get<PointChange[]>('/commonapi/index/myScoreLog', { type, page, flag })

/** Reports a video advertisement that was watched to its end. */
export const addWatchAdvLog = ({ id, type }: { id: Id; type: string }) =>
  http.post('/drapi/user/addWatchAdvLog', { id, type })

import { useInitStore } from '@/store/init'
import { onLaunched } from '@/store/run'
import type { Community } from '@/types/config'
import type { RankBoard } from '@/types/ranking'
import { listOf, rowsIn } from '@/util/envelope'
import { rankIndexList } from '@/util/http/rankings'
import { getPrePage, route, routerTo } from '@/util/navigation'
import { useRanking } from './ranking'

/** A title that the site draws as a picture. */
export interface Title {
  name: string
  picture: string
  /** a sign before it, drawn by the site, too */
  icon?: string
}

/** Titles that stand side by side. */
export interface TabTitle {
  name: string
  plain: string
  chosen: string
}

export const boardTitles: Partial<Record<RankBoard['id'], Title>> = {
  5: { name: '话题榜', picture: 'topic', icon: 'number-symbol-square-20-filled' },
  6: { name: '人气榜', picture: 'popularity', icon: 'ribbon-star-20-filled' },
  7: { name: '热搜榜', picture: 'hot-search', icon: 'number-symbol-square-20-filled-search' },
  8: { name: '积分榜', picture: 'score', icon: 'ribbon-star-20-filled' },
  9: { name: '签到榜', picture: 'sign', icon: 'calendar-24-filled' },
}

const screens: Partial<Record<RankBoard['id'], string>> = {
  5: 'topic',
  6: 'popular',
  7: 'search',
  8: 'score',
  9: 'sign',
  10: 'sign',
  11: 'sign',
}

type PostsBoard = Extract<RankBoard, { id: 1 | 2 | 3 | 4 }>
/** Whether a board ranks posts, by how much they are discussed. */
export const isOnPosts = (board: RankBoard): board is PostsBoard => board.id <= 4

const kinds: Record<
  PostsBoard['id'],
  { word: keyof Community; name: string; plain: string; inCard: string; onScreen: string }
> = {
  1: {
    word: 'com_thread_name',
    name: '帖子',
    plain: 'post',
    inCard: 'post-hot-rank-2',
    onScreen: 'active-post',
  },
  2: {
    word: 'video_name',
    name: '视频',
    plain: 'video',
    inCard: 'video-hot-rank-2',
    onScreen: 'active-video',
  },
  3: {
    word: 'weibo_name',
    name: '动态',
    plain: 'dynamic',
    inCard: 'dynamic-hot-rank-2',
    onScreen: 'active-dynamic',
  },
  4: {
    word: 'news_name',
    name: '资讯',
    plain: 'real-time-info',
    inCard: 'real-time-info-2',
    onScreen: 'active-new',
  },
}

/** Titles of boards on posts. Where one of them is long, only three have a title. */
export function postTitles(boards: PostsBoard[], at: 'inCard' | 'onScreen'): TabTitle[] {
  const { community } = useInitStore().config
  const isLong = boards.some(({ rank_list }) => rank_list.length > 3)
  return boards.slice(0, isLong ? 3 : 4).map(({ id }) => {
    const { word, name, plain, [at]: chosen } = kinds[id]
    return { name: String(community[word] || name), plain, chosen }
  })
}

/** All boards with their first rows. */
export async function loadBoards(): Promise<RankBoard[]> {
  const boards = rowsIn(await rankIndexList())
  return boards.map(
    (board) => ({ ...board, id: Number(board.id), rank_list: listOf<unknown>(board.rank_list) }) as RankBoard,
  )
}

export const useBoards = () =>
  useRanking(loadBoards, (board) => board, { cache: 'rankPageCache', isWhole: true })

/** Calls the screen what the site calls a board. */
export async function nameScreen(board: RankBoard['id']) {
  const here = getPrePage()?.route
  await onLaunched()
  const boards = await loadBoards().catch((): RankBoard[] => [])
  const title = boards.find(({ id }) => id === board)?.title_one
  if (title && getPrePage()?.route === here) void uni.setNavigationBarTitle({ title })
}

/** Opens the whole of a ranking. */
export function openBoard({ id }: Pick<RankBoard, 'id'>) {
  if (id <= 4) routerTo({ url: route('/packageA/ranking/forum', { type: id }) })
  else if (screens[id]) routerTo({ url: `/packageA/ranking/${screens[id]}` })
}

/** Of the boards in a card, the one that shows. */
export const shownOf = (boards: RankBoard[], chosen: unknown) =>
  boards.find(({ id }) => String(id) === String(chosen)) ?? boards[0]

/** The overview's cards: the boards on posts share one, which stands where the board that it shows belongs. */
export function cardsOf(boards: RankBoard[], chosen: unknown): RankBoard[][] {
  const sorted = [...boards].sort((one, other) => one.sort - other.sort)
  const onPosts = sorted.filter(isOnPosts)
  const cards = [onPosts, ...sorted.filter((board) => !isOnPosts(board)).map((board) => [board])]
  const placeOf = (card: RankBoard[]) => shownOf(card, chosen).sort
  return cards.filter((card) => card.length).sort((one, other) => placeOf(one) - placeOf(other))
}

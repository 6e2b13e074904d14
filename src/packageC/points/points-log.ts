import { usePagedList } from '@/composables/paged-list'
import { rowsIn } from '@/util/envelope'
import { getMyScore, getMyScoreLog } from '@/util/http/tasks'

const rows = 10
const directions = [
  { name: '全部记录', type: 'all' },
  { name: '收入记录', type: 'plus' },
  { name: '支出记录', type: 'reduce' },
] as const

/** How the user's points came and went, of one kind or, without a `flag`, of every kind. */
export const pointLists = (flag: string) =>
  directions.map(({ name, type }) => ({
    name,
    feed: usePagedList(
      async (page) => {
        const changes = rowsIn(await getMyScoreLog({ type, page, flag }))
        // The back-end's records have no ids.
        return changes.map((change, place) => ({ ...change, id: rows * page + place }))
      },
      {
        // Later pages may be short and yet not the last.
        isLast: (next, all) => !next.length || all.length < rows,
        cache: type === 'all' && !flag ? 'myScoreLogList' : undefined,
      },
    ),
  }))

/** What the user holds of every kind of points. */
export const usePointBalances = () =>
  usePagedList(async () => rowsIn(await getMyScore()).map((balance) => ({ ...balance, id: balance.flag })), {
    cache: 'myScoreList',
    isLast: () => true,
  })

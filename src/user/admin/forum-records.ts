import { onLoad } from '@dcloudio/uni-app'
import { computed, ref } from 'vue'
import { usePagedList } from '@/composables/paged-list'
import type { Id } from '@/types/common'
import type { ForumRecords } from '@/types/moderation'
import { listOf } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { sentRows } from '@/util/transport'

/** Whose records are meant; 0 stands for all forums that the user administers. */
export const recordsOf = (fid: Id): Pick<ForumRecords, 'fid' | 'type'> =>
  isOn(fid) ? { fid, type: '' } : { fid: '', type: 'all' }

interface Page<Item> {
  /** how many records came */
  sent: number
  items: Item[]
}

/** A page as screens show it: `read` leaves out what lacks its point. */
export function readPage<Sent, Item>(
  answer: Sent[] | undefined,
  read: (record: Sent) => Item | undefined,
): Page<Item> {
  const records = listOf(answer)
  return { sent: sentRows(records), items: records.flatMap((record) => read(record) ?? []) }
}

const rows = 10

/** A list of what there is in one forum or in all of them. The route's `fid` may name the first to show. */
export function useForumRecords<Item extends { id: Id }>(
  load: (records: ForumRecords) => Promise<Page<Item>>,
  /** a page with fewer records is the last */
  { least = rows } = {},
) {
  const chosen = ref<Id>(0)
  onLoad((query = {}) => {
    chosen.value = query.fid ?? 0
  })

  let sent = 0
  const feed = usePagedList<Item>(
    async (page) => {
      const answer = await load({ ...recordsOf(chosen.value), page, row: rows })
      sent = answer.sent
      return answer.items
    },
    { rows, isLast: () => sent < least },
  )

  const fid = computed({
    get: () => chosen.value,
    set(next) {
      chosen.value = next
      void feed.startOver()
    },
  })
  return { fid, feed }
}

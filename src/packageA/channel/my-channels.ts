import { computed, reactive } from 'vue'
import { withItemMoved } from '@/components/common/drel-palace-grid/places'
import { useOpened } from '@/composables/opened'
import { useTask } from '@/composables/task'
import { isLive, type Channel } from '@/types/home'
import { payload, rowsIn } from '@/util/envelope'
import { emitEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { getAllChannels, getMyChannels, setMyChannels } from '@/util/http/channels'
import { msg } from '@/util/toast'

export const isFixed = ({ fixed }: Channel) => isOn(fixed)

/** Live rooms have a channel that nobody manages. One answer tells ids as numbers, another may as texts. */
const manageable = (channels: Channel[]) =>
  channels.filter((channel) => !isLive(channel)).map((channel) => ({ ...channel, id: Number(channel.id) }))

/** The channels of the user's home tab, in their order, and those that could join them. */
export function useMyChannels() {
  const task = useTask()
  const state = reactive({
    mine: [] as Channel[],
    all: [] as Channel[],
    /** the order changes by dragging, and channels can be taken out */
    edits: false,
    more: computed((): Channel[] => {
      const known = new Set(state.mine.map(({ id }) => id))
      return state.all.filter(({ id }) => !known.has(id))
    }),
  })
  let changed = false

  const page = useOpened(async () => {
    const [all, mine] = await Promise.all([getAllChannels(), getMyChannels()])
    state.all = manageable(Object.values(payload(all)))
    const fixed = new Set(state.all.filter(isFixed).map(({ id }) => id))
    state.mine = manageable(rowsIn(mine)).map((channel) => ({
      ...channel,
      fixed: fixed.has(channel.id) ? 1 : 0,
    }))
  })

  /** The back-end knows only whole choices: each waits until it is known what became of the one before. */
  let last: Promise<unknown> = Promise.resolve()
  function inTurn(work: () => Promise<void>) {
    const next = () => task.run(work, '')
    last = last.then(next, next)
  }

  async function save(channels: Channel[]) {
    msg(payload(await setMyChannels(channels)))
    changed = true
  }

  return Object.assign(state, {
    page,

    add: (channel: Channel) =>
      inTurn(async () => {
        if (!state.more.some(({ id }) => id === channel.id)) return
        await save([...state.mine, channel])
        state.mine = [...state.mine, channel]
      }),
    remove: (gone: Channel) => void (state.mine = state.mine.filter(({ id }) => id !== gone.id)),
    move: (to: number, from: number) => void (state.mine = withItemMoved(state.mine, from, to, isFixed)),

    /** What couldn't be saved can still be changed, and sent again. */
    edit() {
      if (!state.edits) return void (state.edits = true)
      inTurn(async () => {
        if (state.edits) await save(state.mine)
        state.edits = false
      })
    },

    /** The home tab follows once the user returns to it. */
    leave: () =>
      inTurn(async () => {
        if (changed) emitEvent('updateChannel')
        changed = false
      }),
  })
}

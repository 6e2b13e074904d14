import { computed, reactive } from 'vue'
import { moved } from '@/components/drel-palace-grid/places'

import { useTask } from '@/composables/task'
import { onLaunched } from '@/store/run'
import { isLive, type Channel } from '@/types/home'
import { payload } from '@/util/envelope'
import { emit } from '@/util/events'
import { isOn } from '@/util/flag'
import { getAllChannels, getMyChannels, setMyChannels } from '@/util/http/channels'
import { clearInterfaceStorage } from '@/util/http/clear-cache'
import { msg } from '@/util/toast'

export const isFixed = ({ fixed }: Channel) => isOn(fixed)

/** The channels of the user's home tab, in their order, and those that could join them. */
export function useMyChannels() {
  const task = useTask()
  const state = reactive({
    status: 'loading' as 'loading' | 'loaded' | 'failed',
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

  async function load() {
    state.status = 'loading'
    try {
      await onLaunched()
      const [all, mine] = await Promise.all([getAllChannels(), getMyChannels()])
      // Live rooms have a channel that nobody manages.
      state.all = Object.values(payload(all)).filter((channel) => !isLive(channel))
      const fixed = new Set(state.all.filter(isFixed).map(({ id }) => id))
      state.mine = Object.values(payload(mine))
        .filter((channel) => !isLive(channel))
        .map((channel) => ({ ...channel, fixed: fixed.has(channel.id) ? 1 : 0 }))
      state.status = 'loaded'
    } catch {
      state.status = 'failed'
    }
  }

  /** Saves a choice, and shows it once the back-end has it. */
  const save = (channels: Channel[]) =>
    task.run(async () => {
      const text = payload(await setMyChannels(channels))
      state.mine = channels
      changed = true
      clearInterfaceStorage('/drapi/common/pageIndex')
      msg(text)
    })

  return Object.assign(state, {
    load,
    add: (channel: Channel) => save([...state.mine, channel]),
    remove: (gone: Channel) => void (state.mine = state.mine.filter(({ id }) => id !== gone.id)),
    move: (to: number, from: number) => void (state.mine = moved(state.mine, from, to, isFixed)),

    async edit() {
      if (!state.edits) return void (state.edits = true)
      const before = changed
      changed = false
      await save(state.mine)
      // What couldn't be saved can still be changed, and sent again.
      state.edits = !changed
      changed ||= before
    },

    /** The home tab follows once the user returns to it. */
    leave() {
      if (changed) emit('updateChannel')
      changed = false
    },
  })
}

import { payload } from '@/util/envelope'
import { prohibit } from '@/util/http/moderation'
import { msg } from '@/util/toast'

/** What moderators do. Each step rejects unless the back-end has accepted it, with what it says. */
export function useModeration() {
  return {
    async ban(ban: Parameters<typeof prohibit>[0]) {
      const said = payload(await prohibit(ban))
      msg(typeof said === 'string' && said ? said : '已禁言')
    },
  }
}

import type { AllowedSettings, ForumChoice, PublishingRights } from '@/types/composer'
import type { Config, Feature } from '@/types/config'
import { isOn } from '@/util/flag'
import { isShowPayRead } from '@/util/post'

/** Whether what is posted in a forum, or in none, may be anonymous. */
function nameLess({ nameless_open, only_nameless_send }: Config, { fid, anonymous }: ForumChoice) {
  if (Number(nameless_open) !== 1) return false
  if (Number(only_nameless_send) === 1) return !!fid && anonymous
  return Number(only_nameless_send) === 0
}

export const noSettings: AllowedSettings = {
  allowPaid: false,
  allowAccessPermissions: false,
  allowAnonymous: false,
  allowAnonymousComments: false,
  allowMessagePush: false,
  allowCloseComment: false,
  allow_is_reward_open: false,
}

/** What the author may set, by the site's features, the author's rights and the forum. */
export function allowedSettings(
  config: Config,
  rights: PublishingRights,
  forum: ForumChoice,
): AllowedSettings {
  const has = (feature: Feature) => config.open_list.includes(feature)
  const mayBeNameless = has('nameless_name') && nameLess(config, forum)
  return {
    allowPaid: has('thread_pay') && isOn(rights.set_pay_thread) && isShowPayRead(config),
    allowAccessPermissions: isOn(rights.visit_jurisdiction),
    allowAnonymous: mayBeNameless && isOn(rights.nameless_send),
    allowAnonymousComments:
      mayBeNameless && isOn(rights.nameless_comment) && Number(rights.nameless_comment_dominate) === 0,
    allowMessagePush: has('company_weixin') && isOn(rights.message_push),
    allowCloseComment: isOn(rights.close_comment),
    allow_is_reward_open: isOn(config.reward_open),
  }
}

/** Whether there is anything to set, so that a composer leads there. */
export const showPubilsh = (allowed: AllowedSettings) => Object.values(allowed).some(Boolean)

/** Who may see a post, by `look_jurisdiction`. */
export const allReaders = ['所有人', '我的粉丝', '仅自己', '版块成员']

/** Without a forum it has no members, either. */
export const readers = ({ fid }: ForumChoice) => (fid ? allReaders : allReaders.slice(0, 3))

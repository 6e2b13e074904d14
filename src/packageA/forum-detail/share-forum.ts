import { configDeployAddress } from '@/appConstants'
import { shareBy, shareScreen, type ShareType } from '@/composables/share'
import type { Forum } from '@/types/forum'
import { getPrePage, route } from '@/util/navigation'

const cardOf = ({ name, summary = '', logo = '' }: Forum) => ({
  title: [...name].slice(0, 20).join(''),
  desc: summary,
  imgUrl: logo,
})
const queryOf = ({ id }: Forum) => ({ fid: id, list: 0 })

/** Shares a forum, by the screen of it that is open. */
export const shareForum = (forum: Forum, type: ShareType) =>
  shareBy(type, {
    ...cardOf(forum),
    link: configDeployAddress + route(getPrePage()?.route ?? '', queryOf(forum)),
  })

/** From the sheet of one of its posts it goes out with the user's invitation, and is counted. */
export const inviteToForum = (forum: Forum, type: ShareType) =>
  shareScreen(type, { ...cardOf(forum), query: queryOf(forum) })

import type { Id } from '../../src/types/common'
import type { UserCard } from '../../src/types/profile'
import type { User } from '../../src/types/user'
import { flag, pageOf, refuse, Reply, signedIn, type Answers, type Ask } from '../answer'
import { checkInsToday } from '../community/check-ins'
import { findMember, showMember } from '../community/people'
import { findPost, kindOf, postsOf, showCard } from '../community/posts'
import type { Member } from '../content/members'

const whose = ({ world, viewer, text }: Ask) => findMember(world, text('uid')) ?? viewer

const showAll = ({ world, viewer }: Ask, uids: Id[]): User[] =>
  uids.flatMap((uid) => findMember(world, uid) ?? []).map((member) => showMember(world, member, viewer))

/** Where a member belongs, of the kind that is asked for. */
const groupOf = ({ text }: Ask, { company, school }: Member) =>
  (text('type') === 'school' ? school : company)?.name ?? ''

/** What members show of themselves, and whom they know. */
export const cards: Answers = {
  'drapi/user/infoget': signedIn(({ world, viewer }) => ({
    ...viewer.user,
    member_info: { member_info: viewer.membership },
    integral: viewer.wallet.points,
    work: viewer.wallet.work,
    qiandao: flag(checkInsToday(world).get(Number(viewer.user.uid))?.today),
    follow: world.follows.of(viewer.user.uid).length,
    post_count: postsOf(world, viewer.user.uid, viewer).length,
    store_visit_count: world.views.filter(({ uid }) => uid === viewer.user.uid).length,
  })),

  'drapi/user/usercard': ({ world, viewer, text }): UserCard | Reply => {
    const member = findMember(world, text('uid'))
    if (!member) return refuse('该用户不存在')
    const { uid, all_certification_entity_pc, user_background, is_member } = member.user
    if (viewer && viewer !== member) {
      // Whoever comes again stands first.
      world.callers.set(uid, viewer.user.uid, false)
      world.callers.set(uid, viewer.user.uid, true)
    }
    const callers = world.callers.of(uid)
    return {
      is_me: flag(member === viewer),
      is_follow: flag(world.follows.has(viewer?.user.uid, uid)),
      forum_count: postsOf(world, uid, viewer).length,
      my_picture: member.pictures,
      visit_history: {
        data: callers.slice(0, 5).flatMap((caller) => {
          const { uid: id, icon, avatar_64 } = findMember(world, caller)?.user ?? {}
          return id ? { uid: id, icon, avatar_35: avatar_64 } : []
        }),
        count: callers.length,
      },
      certification: all_certification_entity_pc,
      user: {
        ...showMember(world, member, viewer),
        user_background: user_background ?? `/api/pictures/village-${uid}-1125x900.svg`,
        member_info: { status: is_member },
      },
    }
  },
  'drapi/user/getuserotherinfo': (ask) => {
    const { company, school } = whose(ask) ?? {}
    return { company: company ?? {}, school: school ?? {} }
  },
  'drapi/user/update_user_background': signedIn(({ viewer, text }) => {
    viewer.user.user_background = text('image')
    return { info: '上传成功' }
  }),

  'shareapi/index/howtoseller': signedIn(({ viewer }) => viewer.promotion),
  'shareapi/index/applysell': signedIn(({ viewer: { promotion } }) => {
    if (!promotion.arrive_condition) return refuse('暂未达到开通条件')
    promotion.on_apply = 1
    return '申请已提交，请等待审核'
  }),

  'drapi/user/myfans': (ask) => {
    const uid = whose(ask)?.user.uid ?? 0
    return { list: showAll(ask, pageOf(ask.world.follows.to(uid), ask)) }
  },
  'drapi/user/myfollow': (ask) => ({
    user: showAll(ask, pageOf(ask.world.follows.of(whose(ask)?.user.uid), ask)),
  }),
  'drapi/user/following_users': (ask) => {
    const known = showAll(ask, ask.world.follows.of(whose(ask)?.user.uid))
    return pageOf(
      known.filter(({ nickname }) => nickname.includes(ask.text('nickname').trim())),
      ask,
    )
  },

  'drapi/user/searchusergroup': (ask) => {
    const word = ask.text('keyword')
    const names = ask.world.members.map((member) => groupOf(ask, member))
    const found = [...new Set(names)].filter((name) => name && name.includes(word))
    return {
      list: pageOf(found, ask).map((name) => ({
        id: name,
        name: name.replace(word, `<span style="color: #337fff">${word}</span>`),
        user_num: names.filter((one) => one === name).length,
      })),
    }
  },
  'drapi/user/getuserbygroup': (ask) => {
    const { world, viewer, text } = ask
    const members = world.members.filter((member) => groupOf(ask, member) === text('groupId'))
    return { list: pageOf(members, ask).map((member) => showMember(world, member, viewer)) }
  },

  'drapi/user/mycollect': signedIn((ask) => {
    const { world, viewer, text } = ask
    const posts = world.collects
      .of(viewer.user.uid)
      .flatMap((id) => findPost(world, id) ?? [])
      .filter(kindOf(text('type')))
    return new Reply({
      code: 200,
      msg: 'ok',
      data: pageOf(posts, ask).map((post) => showCard(world, post, viewer)),
      count: posts.length,
    })
  }),
}

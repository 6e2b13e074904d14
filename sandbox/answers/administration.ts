import type {
  AdminApplication,
  AdministeredForum,
  Ban,
  ForumMember,
  ForumStatistics,
  PointAward,
} from '../../src/types/moderation'
import { PostKind } from '../../src/types/post'
import { siteText } from '../../src/util/clock'
import { decline, flag, pageOf, Reply, signedIn, type Answers, type Ask } from '../answer'
import { kindOf } from '../community/awards'
import { runningBans } from '../community/bans'
import { now } from '../community/clock'
import { commentsOf } from '../community/comments'
import { findForum, isMember, setMember, showForum, type Application } from '../community/forums'
import { notify } from '../community/news'
import { findMember, showMember } from '../community/people'
import { findPost, isKeeper, showCard, titleOf } from '../community/posts'
import type { StoredForum } from '../content/forums'
import type { Member } from '../content/members'
import type { World } from '../world'

type Asked = Ask & { viewer: Member }

const noRight = () => decline('没有管理权限')
const day = 86400000

const keptBy = (world: World, viewer: Member) => world.forums.filter(({ id }) => isKeeper(world, id, viewer))

/** Answers who looks after the forum that is asked for; with `type` "all" about each that they look after. */
const kept = (answer: (ask: Asked, forums: StoredForum[]) => unknown) =>
  signedIn((ask) => {
    const all = keptBy(ask.world, ask.viewer)
    const forums = ask.text('type') === 'all' ? all : all.filter(({ id }) => id === ask.number('fid'))
    return forums.length ? answer(ask, forums) : noRight()
  })

/** Settles what the ids joined by "," stand for; what somebody else has settled is left out. */
const settled = <Item>(
  find: (world: World, id: string) => Item | undefined,
  forumOf: (item: Item) => number,
  settle: (ask: Asked, item: Item) => unknown,
) =>
  signedIn((ask) => {
    const items = ask
      .text('id')
      .split(',')
      .flatMap((id) => find(ask.world, id) ?? [])
    if (items.some((item) => !isKeeper(ask.world, forumOf(item), ask.viewer))) return noRight()
    for (const item of items) settle(ask, item)
    return '操作成功'
  })

/** Tells somebody how their post or application was decided, and why; what was accepted can be opened. */
function tellVerdict(
  { world, text }: Asked,
  uid: number | string,
  { about, accepted, ...way }: { about: string; accepted: boolean; route: string; link_id: number },
) {
  const why = text('reason') && `原因：${text('reason')}`
  const content = `${about}${accepted ? '已通过' : '未通过'}审核。${why}`
  notify(world, uid, { title: '审核结果', content, ...(accepted && way) })
}

/** Memberships and applications are known by member and forum. */
const idOf = (uid: number | string, fid: number) => Number(uid) * 1000 + fid
const placeOf = (id: string) => ({ uid: Math.floor(Number(id) / 1000), fid: Number(id) % 1000 })

const isIn = (forums: StoredForum[], fid: number) => forums.some(({ id }) => id === fid)

function forumName(world: World, fid: number) {
  const forum = findForum(world, fid)
  return forum && { id: forum.id, name: forum.name, type: forum.type }
}

const waiting = (world: World, forums: StoredForum[], toRun?: true) =>
  world.applications.filter((one) => one.toRun === toRun && isIn(forums, one.fid))

const findApplication = (toRun?: true) => (world: World, id: string) =>
  world.applications.find((one) => one.toRun === toRun && idOf(one.uid, one.fid) === Number(id))

const drop = (world: World, application: Application) => {
  world.applications = world.applications.filter((one) => one !== application)
}

/** Who has joined, without those who look after the forum. */
const membersOf = (world: World, forums: StoredForum[]) =>
  forums.flatMap((forum) =>
    world.joins
      .to(forum.id)
      .flatMap((uid) => findMember(world, uid) ?? [])
      .filter((member) => !isKeeper(world, forum.id, member))
      .map((member) => ({ forum, member })),
  )

const showMembership = (
  { world, viewer }: Asked,
  { forum, member }: ReturnType<typeof membersOf>[number],
): ForumMember => ({
  id: idOf(member.user.uid, forum.id),
  user: showMember(world, member, viewer),
  is_fans: flag(world.follows.has(viewer.user.uid, member.user.uid)),
})

function statisticsOf({ world }: Asked, forums: StoredForum[]): ForumStatistics {
  const sum = (list: (number | undefined)[]) => list.reduce<number>((total, one = 0) => total + one, 0)
  const posts = world.posts.filter(({ fid }) => isIn(forums, fid))
  const open = posts.filter(({ status }) => status === 1)
  const isRecent = ({ time }: { time: number }) => time > now(world) - day
  const lively = open.filter(({ time }) => time > now(world) - 14 * day)
  return {
    yesterday: {
      fans: sum(forums.map(({ member_count = 0 }) => Math.ceil(member_count / 1500))),
      thread: open.filter(isRecent).length,
      post: sum(lively.map((post) => commentsOf(world, post).filter(isRecent).length)),
    },
    all: {
      fans: sum(forums.map(({ member_count }) => member_count)),
      thread: sum(forums.map(({ post_count }) => post_count)),
      post: sum(open.map(({ reply_count }) => reply_count)),
    },
    data: {
      user: membersOf(world, forums).length,
      member: waiting(world, forums).length,
      thread: posts.filter(({ status }) => status === 2).length,
      prohibit: runningBans(world).filter(({ fid }) => isIn(forums, fid)).length,
    },
  }
}

/** What moderators see of their forums, and decide. */
export const administration: Answers = {
  'drapi/com/myforumadmin': signedIn(({ world, viewer }): AdministeredForum[] =>
    keptBy(world, viewer).map((forum) => ({
      forum: showForum(world, forum, viewer),
      level: viewer.user.uid === 1019 ? '超级版主' : '版主',
    })),
  ),
  'drapi/com/foruminfoadmin': kept(statisticsOf),

  'drapi/com/forumadminmember': kept((ask, forums) => {
    const { world, viewer } = ask
    if (ask.number('status') === 1) {
      const members = membersOf(world, forums)
      return { list: pageOf(members, ask).map((one) => showMembership(ask, one)), count: members.length }
    }
    const requests = waiting(world, forums)
    const list = pageOf(requests, ask).flatMap(({ uid, fid, reason, time }): ForumMember | [] => {
      const member = findMember(world, uid)
      if (!member) return []
      return {
        id: idOf(uid, fid),
        user: showMember(world, member, viewer),
        nameless_id: 0,
        create_time: siteText(time),
        reason,
        forum_name: forumName(world, fid),
      }
    })
    return { list, count: requests.length }
  }),
  'drapi/com/searchforummember': kept((ask, forums) => {
    const found = membersOf(ask.world, forums).filter(({ member }) =>
      member.user.nickname.includes(ask.text('key')),
    )
    return { list: found.map((one) => showMembership(ask, one)) }
  }),
  'drapi/com/forumadminmemberapply': signedIn((ask) =>
    ask.number('is_move') ? removeMembers(ask) : decideRequests(ask),
  ),

  'drapi/com/forumadminapplylist': kept((ask, forums) =>
    pageOf(waiting(ask.world, forums, true), ask).map(({ uid, fid, reason, time }): AdminApplication => ({
      id: idOf(uid, fid),
      userInfo: { uid, nickname: findMember(ask.world, uid)?.user.nickname ?? '' },
      forum_name: forumName(ask.world, fid),
      content: reason,
      create_time: Math.floor(time / 1000),
    })),
  ),
  'drapi/com/applyforumadmin': settled(
    findApplication(true),
    ({ fid }) => fid,
    (ask, application) => {
      const { uid, fid } = application
      const [forum, accepted] = [findForum(ask.world, fid), ask.number('status') === 2]
      drop(ask.world, application)
      if (accepted) forum?.admins.push(Number(uid))
      const about = `管理“${forum?.name}”的申请`
      tellVerdict(ask, uid, { about, accepted, route: 'forum', link_id: fid })
    },
  ),

  'drapi/com/forumadminthread': kept((ask, forums) => {
    const posts = ask.world.posts.filter(({ status, fid }) => status === 2 && isIn(forums, fid))
    return pageOf(posts, ask).map((post) => showCard(ask.world, post, ask.viewer))
  }),
  'drapi/com/forumadminthreadapply': settled(
    findPost,
    ({ fid }) => fid,
    (ask, post) => {
      const { world, number } = ask
      if (number('status') < 0) world.posts = world.posts.filter((one) => one !== post)
      else post.status = number('status') || -2
      tellVerdict(ask, post.author_uid, {
        about: titleOf(post),
        accepted: post.status === 1,
        route: 'thread',
        link_id: post.id,
      })
    },
  ),

  'drapi/com/prohibitlist': kept((ask, forums) => {
    const bans = runningBans(ask.world).filter(({ fid }) => isIn(forums, fid))
    return pageOf(bans, ask).flatMap(({ id, uid, fid, time, until }): Ban | [] => {
      const member = findMember(ask.world, uid)
      if (!member) return []
      return {
        id,
        userInfo: showMember(ask.world, member, ask.viewer),
        time: { num: time.num, time_type: time.time_type === 1 ? '小时' : '天' },
        end_time: siteText(until),
        forum_name: forumName(ask.world, fid),
      }
    })
  }),
  'drapi/com/relieveprohibit': settled(
    ({ bans }, id) => bans.find((ban) => String(ban.id) === id),
    ({ fid }) => fid,
    ({ world }, ban) => {
      world.bans = world.bans.filter((one) => one !== ban)
    },
  ),

  'drapi/com/forum_admin_score_log_list': kept((ask, forums) => {
    const { world } = ask
    const nameOf = (uid: number) => findMember(world, uid)?.user.nickname ?? ''
    const awards = world.awards.filter(({ fid }) => isIn(forums, fid))
    return pageOf(awards, ask).map(({ by, to, tid, fid, from, points, explain, time }): PointAward => {
      const post = findPost(world, tid)
      return {
        create_time: siteText(time),
        admin_name: '版主',
        do_uid: by,
        do_nickname: nameOf(by),
        from,
        uid: to,
        nickname: nameOf(to),
        type: post?.is_weibo ? 2 : (post?.type ?? PostKind.post),
        tid,
        thread: { summary: post?.summary || post?.title },
        reword: points.map(({ flag, num }) => `${num}${kindOf(flag)?.name}`).join('、'),
        explain,
        forum: forumName(world, fid),
      }
    })
  }),

  'drapi/com/get_invite_users': kept((ask, [forum]) => {
    const { world, viewer, text } = ask
    const found = world.members.filter(
      (member) => member.user.nickname.includes(text('keyword')) && !isMember(world, forum, member),
    )
    return pageOf(found, ask).map((member) => showMember(world, member, viewer))
  }),
  'drapi/com/invitecirclemember': signedIn(({ world, viewer, number, text }) => {
    const fid = number('id')
    if (!isKeeper(world, fid, viewer)) return noRight()
    for (const uid of text('uid').split(',')) {
      world.invited.set(uid, fid, true)
      const content = `加入“${findForum(world, fid)?.name}”。`
      const invitation = { route: 'invite', link_id: idOf(uid, fid), invite_status: 2, fid }
      notify(world, uid, { title: `${viewer.user.nickname}邀请您`, content, ...invitation })
    }
    return new Reply({ code: 200, msg: '邀请已发送', data: '' })
  }),
}

const decideRequests = settled(
  findApplication(),
  ({ fid }) => fid,
  (ask, application) => {
    const { world, number } = ask
    drop(world, application)
    const [forum, member] = [findForum(world, application.fid), findMember(world, application.uid)]
    if (!forum || !member) return
    const accepted = number('status') === 1
    if (accepted) setMember(world, forum, member, true)
    const about = `加入“${forum.name}”的申请`
    tellVerdict(ask, application.uid, { about, accepted, route: 'forum', link_id: forum.id })
  },
)

const removeMembers = settled(
  (_, id) => placeOf(id),
  ({ fid }) => fid,
  ({ world }, { uid, fid }) => {
    const [forum, member] = [findForum(world, fid), findMember(world, uid)]
    if (forum && member) setMember(world, forum, member, false)
  },
)

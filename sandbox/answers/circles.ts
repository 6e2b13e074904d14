import type { CircleForm } from '../../src/types/forum'
import { decline, flag, pageOf, refuse, Reply, signedIn, type Answers, type Ask } from '../answer'
import { audit } from '../community/audit'
import {
  changeCircle,
  circlesOf,
  findCircle,
  foundCircle,
  inviteInto,
  showCircle,
} from '../community/circles'
import { now } from '../community/clock'
import { findForum, isMember, setMember, showForum } from '../community/forums'
import { isKeeper } from '../community/posts'
import { circleAreas } from '../content/circles'

const said = (text: string) => new Reply({ code: 200, msg: text, data: text })

const formOf = ({ text, number }: Ask): CircleForm => ({
  name: text('name').trim(),
  title: text('title'),
  pid: number('pid'),
  summary: text('summary'),
  logo: text('logo'),
  background: text('background'),
  content: text('content'),
  property: text('property') as CircleForm['property'],
})

/** Why a circle can't be called or described like that. */
function objection(ask: Ask, { name, title, summary, content }: CircleForm) {
  const { forums, foundings } = ask.world
  const isTaken = [...forums, ...foundings].some(
    (one) => one.name === name && String(one.id) !== ask.text('id'),
  )
  if (!name) return refuse('请填写版块名称')
  return isTaken ? refuse('该名称已被使用') : audit(ask, [name, title, summary, content].join('\n'))
}

const invitationOf = ({ world, text }: Ask) => world.invitations.find(({ code }) => code === text('code'))

/** Circles: forums that members found, and invite others into. */
export const circles: Answers = {
  'drapi/com/subareaforumpc': () => circleAreas,
  'drapi/com/mycircles': signedIn((ask) =>
    pageOf(circlesOf(ask.world, ask.viewer), ask).map((circle) => showCircle(ask.world, circle, ask.viewer)),
  ),
  'drapi/com/getcirclebyid': ({ world, viewer, text }) => {
    const circle = findCircle(world, text('id'))
    return circle ? showCircle(world, circle, viewer) : refuse('版块不存在')
  },
  'drapi/com/createupdatecircle': signedIn((ask) => {
    const { world, viewer, text } = ask
    const form = formOf(ask)
    const refusal = objection(ask, form)
    if (refusal) return refusal
    if (!text('id')) {
      foundCircle(world, viewer, form)
      return said('创建成功，请等待审核')
    }
    const circle = findCircle(world, text('id'))
    if (!circle?.admins.includes(Number(viewer.user.uid))) return refuse('没有管理权限')
    changeCircle(world, circle, form)
    return said('修改成功')
  }),
  'drapi/com/abandoncircle': signedIn(({ world, viewer, number }) => {
    const left = world.foundings.filter(
      ({ id, founder }) => id !== number('id') || founder !== viewer.user.uid,
    )
    if (left.length === world.foundings.length) return refuse('该版块已不存在')
    world.foundings = left
    return said('已放弃创建')
  }),

  'drapi/com/getinviteurl': signedIn(({ world, viewer, number }) => {
    if (!isKeeper(world, number('id'), viewer)) return refuse('没有管理权限')
    const { code } = inviteInto(world, number('id'), { audit: !!number('audit'), anew: !!number('refresh') })
    return { url: { h5_url: `https://m.example.com/circle?inviteCode=${code}` } }
  }),
  'drapi/com/check_invite_url': (ask) => {
    const invitation = invitationOf(ask)
    return invitation ? { fid: invitation.fid, audit: flag(invitation.audit) } : decline('邀请链接已失效')
  },
  'drapi/com/activeinvitecode': signedIn((ask) => {
    const { world, viewer } = ask
    const invitation = invitationOf(ask)
    const circle = invitation && findForum(world, invitation.fid)
    if (!circle) return decline('邀请链接已失效')
    if (isMember(world, circle, viewer)) return '您已经是圈子成员'
    if (invitation.audit) {
      world.applications.unshift({
        uid: viewer.user.uid,
        fid: circle.id,
        reason: '受邀加入',
        time: now(world),
      })
      return said('申请已提交，请等待审核')
    }
    setMember(world, circle, viewer, true)
    return new Reply({ code: 200, msg: '加入成功', data: { fid: circle.id } })
  }),

  // Without a uid they are the reader's own; of others nobody sees the private ones.
  'drapi/ucard/forumlist': signedIn((ask) => {
    const { world, viewer, number } = ask
    const joined = world.joins
      .of(number('uid') || viewer.user.uid)
      .flatMap((id) => findForum(world, id) ?? [])
      .filter((forum) => forum.closed !== 2 || isMember(world, forum, viewer))
    return { list: pageOf(joined, ask).map((forum) => showForum(world, forum, viewer)) }
  }),
}

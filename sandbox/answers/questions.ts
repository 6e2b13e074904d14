import type { Id } from '../../src/types/common'
import { flag, decline, pageOf, refuse, signedIn, type Answers } from '../answer'
import { notify } from '../community/news'
import { findMember, showMember } from '../community/people'
import { findPost, isAuthor } from '../community/posts'
import { pointKinds } from '../content/points'

/** What questions cost their askers, and those who only want to read the answers. */
export const questions: Answers = {
  'drapi/answer/getuserscore': signedIn(({ viewer: { wallet } }) => ({
    openScore: 1,
    openMoney: 1,
    scoreType: pointKinds,
    scoreInfo: { integral: wallet.points, work: wallet.work },
    wallet: { token_ios: wallet.iphoneTokens, token_other: wallet.tokens },
    isWalletOpen: flag(wallet.password),
  })),

  'drapi/answer/getuserscoreanswer': signedIn(({ viewer }) => ({
    scoreType: pointKinds.map(({ id, name }) => ({ id, name })),
    selfWalletOpen: flag(viewer.wallet.password),
    acceptWalletOpen: 1,
    openScore: 1,
    openMoney: 1,
  })),
  'drapi/answer/setlook': signedIn(({ world, viewer, text, number }) => {
    const post = findPost(world, text('tid'))
    if (!post?.bounty || !isAuthor(post, viewer)) return decline('没有权限')
    const [fee, type] = [number('lookScore'), number('lookScoreType')]
    const { drapi_question_look_score_min: least = 1, drapi_question_look_score_max: most = 100 } =
      world.config.questionConfig ?? {}
    const isPaid = !!number('isOpen') && type !== 20000
    if (isPaid && (fee < Number(least) || fee > Number(most)))
      return decline(`围观费用应在${least}~${most}之间`)
    Object.assign(post.bounty, {
      fee: isPaid ? fee : 0,
      feeIn: isPaid && type === 10000 ? 'tokens' : undefined,
      closed: !number('isOpen'),
    })
    return '设置成功'
  }),

  /** Without a word those whom the asker follows. */
  'drapi/answer/getinviteuser': signedIn((ask) => {
    const { world, viewer, text } = ask
    const word = text('keyword').trim()
    const found = word
      ? world.members.filter(({ user }) => user !== viewer.user && user.nickname.includes(word))
      : world.follows.of(viewer.user.uid).flatMap((uid) => findMember(world, uid) ?? [])
    return pageOf(found, ask).map((member) => showMember(world, member, viewer))
  }),
  'drapi/answer/inviteanswer': signedIn(({ world, viewer, text }) => {
    const post = findPost(world, text('tid'))
    if (!post || !isAuthor(post, viewer)) return refuse('没有权限')
    const invited = (world.invitedToAnswer[post.id] ??= new Set<Id>())
    for (const uid of text('uids').split(',')) {
      invited.add(uid)
      const content = `“${post.title}”邀请您回答。`
      notify(world, uid, { title: '悬赏问题', content, route: 'question_detail', link_id: post.id })
    }
    return '邀请成功'
  }),
}

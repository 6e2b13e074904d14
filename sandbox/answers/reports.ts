import { decline, signedIn, type Answers } from '../answer'

const reasons = ['广告骚扰', '抄袭搬运', '不实信息', '人身攻击', '泄露隐私', '违法违规']

const report = (about: string) =>
  signedIn(({ world, viewer, text }) => {
    const reason = text('other_reason') || reasons[Number(text('reason')) - 1]
    if (!reason) return decline('请选择举报理由')
    world.reports.push({
      by: viewer.user.uid,
      about: `${about}-${text('content') || text('to_uid')}`,
      reason,
    })
    return '举报成功，我们会尽快处理'
  })

/** Reports to the moderators; they answer with the text to show. */
export const reports: Answers = {
  'drapi/com/getreportreason': () => reasons.map((name, index) => ({ id: index + 1, name })),
  'drapi/com/reportforum': report('post'),
  'drapi/com/reportcomment': report('comment'),
  'drapi/user/reportuser': report('member'),
}
